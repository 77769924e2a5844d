/*
 * Asks for one location and moves all the given people there in a single batch. The opener passes
 * people and places in; the dialog closes with true once the request has gone through, or is
 * dismissed by Cancel. While saving, the choice is locked.
 */
import { useState } from 'react'
import type { User } from '~/data/users/user'
import { userAdminService } from '~/data/users/user-admin-service'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { reportBatch } from '~/platform/requests/batch-result'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'

/** Gives people another location to work at. */
export default function MoveDialog({ resolve, close, dismiss }: DialogProps<'samplePeopleMoveModal'>) {
  const { people, places } = resolve
  // Null until a location is chosen, which keeps the save button disabled.
  const [place, setPlace] = useState<string | null>(null)
  const [isSaving, setSaving] = useState(false)

  async function save(): Promise<void> {
    setSaving(true)
    try {
      // Each person is sent with only an id and the new location. The fallback to undefined
      // satisfies the types, since saving can't start without a place.
      const { result } = await userAdminService.batchUpdateUsers(
        people.map(({ id }) => ({ id, homeNetworkId: place ?? undefined })),
      )
      // The outcome is reported before closing, and the dialog closes whatever the report says
      // about single people.
      reportBatch(result, people, sayWhoMoved(people, places.find(({ value }) => value === place)?.name ?? ''))
      close(true)
    } catch (failure) {
      tellFailure(failure)
      // Only a failed request unlocks the form, with the choice kept for another try.
      setSaving(false)
    }
  }

  return (
    <>
      <ModalHeader>{t('SAMPLES.MOVE_PEOPLE.TITLE', 'Where will they work?')}</ModalHeader>
      <ModalBody>
        <RadioGroup
          aria-label={t('SAMPLES.PEOPLE.LOCATION', 'Location')}
          options={places.map(({ value, name }) => ({ value, label: name }))}
          value={place}
          onChange={setPlace}
          disabled={isSaving}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={save} loading={isSaving} disabled={!place}>
          {t('SAMPLES.MOVE_PEOPLE.SAVE', 'Move {{number | one: # person | other: # people}}', {
            number: people.length,
          })}
        </Button>
      </ModalFooter>
    </>
  )
}

/**
 * One person is called by name, any other number is counted. Names and places are escaped because
 * the message carries markup of its own, such as the bold name.
 */
const sayWhoMoved = (people: readonly User[], place: string): string =>
  people.length === 1
    ? t('SAMPLES.MOVE_PEOPLE.ONE_MOVED', '<b>{{name}}</b> now works at {{location}}.', {
        name: escapeHtml(people[0]?.name ?? ''),
        location: escapeHtml(place),
      })
    : t('SAMPLES.MOVE_PEOPLE.MOVED', '{{number}} people now work at {{location}}.', {
        number: people.length,
        location: escapeHtml(place),
      })
