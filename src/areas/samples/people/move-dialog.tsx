import { useState } from 'react'
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { Button } from '~/kit/buttons/button'
import { RadioGroup } from '~/kit/fields/radio-group'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Gives people another location to work at. */
export default function MoveDialog({ resolve, close, dismiss }: DialogProps<'samplePeopleMoveModal'>) {
  const { people, places } = resolve
  const [place, setPlace] = useState<string | null>(null)
  const [isSaving, setSaving] = useState(false)

  async function save(): Promise<void> {
    setSaving(true)
    const answers = await Promise.allSettled(
      people.map(({ id }) => userService.patchUser({ id, homeNetworkId: place ?? undefined })),
    )
    const moved = people.filter((_, index) => answers[index]?.status === 'fulfilled')
    const location = places.find(({ value }) => value === place)?.name ?? ''
    sayWhoMoved(moved, escapeHtml(location), people.length - moved.length)
    close(true)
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

function sayWhoMoved(moved: User[], location: string, failed: number): void {
  const [first] = moved
  if (first) {
    notificationHelper.showSuccess(
      moved.length === 1
        ? t('SAMPLES.MOVE_PEOPLE.ONE_MOVED', '<b>{{name}}</b> now works at {{location}}.', {
            name: escapeHtml(first.name),
            location,
          })
        : t('SAMPLES.MOVE_PEOPLE.MOVED', '{{number}} people now work at {{location}}.', {
            number: moved.length,
            location,
          }),
    )
  }
  if (failed > 0) {
    notificationHelper.showError(
      t('SAMPLES.MOVE_PEOPLE.FAILED', 'Still where they were: {{number}}. Please try again.', { number: failed }),
    )
  }
}
