/*
 * Edits one notification of a checkpoint in a dialog, or makes a new one when no model is given.
 * The model is turned into a draft, the fields change only the draft, and writeTrigger turns it
 * back when the dialog closes with a result. Cancel dismisses the dialog, so the model stays as it
 * was. What depends on several fields at once, such as the effects of another event or the test
 * for completeness, is left to the functions of the draft module.
 */
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { textOfRow } from '~/kit/fields/suggestions'
import { TagInput } from '~/kit/fields/tag-input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { UsersField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import {
  chooseEvent,
  chooseNotificationType,
  isChangeOfReservation,
  isTriggerComplete,
  readTrigger,
  type TriggerDraft,
  writeTrigger,
} from './trigger-draft'
import { addScheme, isOnWeb } from './web-address'

/** Who hears when somebody has done what a checkpoint asks, or hasn't. */
export default function EditTrigger({
  resolve: { model },
  close,
  dismiss,
  guard,
}: DialogProps<'resourceReservationRulesCheckpointEditTrigger'>) {
  // Read once and never set again, as it is what the draft is compared with. A model that changed
  // while the dialog is open wouldn't be read anew.
  const [start] = useState(() => readTrigger(model))
  const [draft, setDraft] = useState(start)
  // True while the address field has the focus, so that a half-written address isn't called wrong.
  const [isTyping, setIsTyping] = useState(false)
  // Compares by content, since each change makes a new object. Somebody who types a letter and
  // deletes it again has changed nothing and isn't asked on leaving.
  const isChanged = !isDeepEqual(start, draft)
  // The guard is set once the draft differs from its start and taken away again, with undefined,
  // when it no longer does.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  // Merges into the newest draft, not the one of this render, so two changes in quick succession
  // both stay. A new event or notification type goes past this helper, because chooseEvent and
  // chooseNotificationType return a whole draft.
  const change = (changed: Partial<TriggerDraft>) => setDraft((newest) => ({ ...newest, ...changed }))
  const { name, event, operator, customLabels, notificationType, userNotificationMediums, users, url } = draft
  // Chooses the lower half of the form: people and mediums, or an address. It goes by the draft
  // alone, also for the events where the choice between the two is hidden, so the draft's
  // notificationType has to suit the event.
  const isForUsers = notificationType === 'UserNotification'
  // An empty address gets no message, though the field is required. One like "abc" is judged only
  // after the field has lost the focus.
  const isWrong = url !== '' && !isTyping && !isOnWeb(url)
  // Without a model, the title and the last button speak of adding, and the name has the focus at
  // once. When the event is a change of the reservation itself, there is no answer to look at, so
  // the labels and the kind of notification are left out. The operator appears only with at least
  // one label, as it says how labels are compared. The last button stays disabled until
  // isTriggerComplete accepts the draft.
  return (
    <>
      <ModalHeader>
        {model
          ? t('RESERVATIONS.TRIGGERS.EDIT', 'Edit Notification')
          : t('RESERVATIONS.TRIGGERS.ADD', 'Add Notification')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          label={t('RESERVATIONS.RULES.NAME', 'Name')}
          labelRequired
          autoFocus={!model}
          value={name}
          onChange={({ target }) => change({ name: target.value })}
        />
        <Select
          label={t('RESERVATIONS.TRIGGERS.WHEN', 'When')}
          options={[
            { value: 'Pass', label: t('RESERVATIONS.TRIGGERS.PASS', 'Somebody has done it') },
            { value: 'Fail', label: t('RESERVATIONS.TRIGGERS.FAIL', 'Somebody hasn’t passed') },
            { value: 'Both', label: t('RESERVATIONS.TRIGGERS.BOTH', 'Either of them') },
            { value: 'Updated', label: t('RESERVATIONS.TRIGGERS.UPDATED', 'The reservation is changed') },
            { value: 'Cancelled', label: t('RESERVATIONS.TRIGGERS.CANCELLED', 'The reservation is canceled') },
          ]}
          value={event}
          onChange={(chosen) => setDraft(chooseEvent(draft, chosen))}
        />
        {!isChangeOfReservation(event) && (
          <>
            <TagInput
              label={t('RESERVATIONS.TRIGGERS.LABELS', 'Only for answers with these labels')}
              placeholder={t('RESERVATIONS.TRIGGERS.ANY_LABEL', 'Any answer')}
              tags={customLabels.map((label) => ({ value: label }))}
              onChange={(tags) => change({ customLabels: tags.map(textOfRow) })}
            />
            {customLabels.length > 0 && (
              <RadioGroup
                aria-label={t('RESERVATIONS.TRIGGERS.OPERATOR', 'What holds for the labels')}
                options={[
                  { value: 'Contains', label: t('RESERVATIONS.TRIGGERS.CONTAINS', 'The answer has one of them') },
                  {
                    value: 'NotContains',
                    label: t('RESERVATIONS.TRIGGERS.NOT_CONTAINS', 'The answer has none of them'),
                  },
                ]}
                value={operator}
                onChange={(chosen) => change({ operator: chosen })}
              />
            )}
            <RadioGroup
              label={t('RESERVATIONS.TRIGGERS.HOW', 'Who hears of it')}
              options={[
                { value: 'UserNotification', label: t('RESERVATIONS.TRIGGERS.USER', 'User notification') },
                { value: 'HttpEndpoint', label: t('RESERVATIONS.TRIGGERS.ENDPOINT', 'HTTP endpoint') },
              ]}
              value={notificationType}
              onChange={(chosen) => setDraft(chooseNotificationType(draft, chosen))}
            />
          </>
        )}
        {isForUsers ? (
          <>
            <UsersField
              label={t('RESERVATIONS.TRIGGERS.USERS', 'People')}
              labelRequired
              value={users}
              onChange={(people) => change({ users: people })}
            />
            <CheckboxGroup
              label={t('RESERVATIONS.TRIGGERS.MEDIUMS', 'By')}
              labelRequired
              options={[
                { value: 'Email', label: t('RESERVATIONS.TRIGGERS.EMAIL', 'Email') },
                { value: 'EnterpriseMessaging', label: t('RESERVATIONS.TRIGGERS.MESSAGING', 'Chat message') },
              ]}
              value={userNotificationMediums}
              onChange={(chosen) => change({ userNotificationMediums: chosen })}
            />
          </>
        ) : (
          <Input
            label={t('RESERVATIONS.TRIGGERS.URL', 'Address')}
            labelRequired
            type="url"
            placeholder="https://"
            error={isWrong && t('RESERVATIONS.TRIGGERS.WRONG_URL', 'This isn’t a web address.')}
            value={url}
            onChange={({ target }) => change({ url: target.value })}
            onFocus={() => setIsTyping(true)}
            onBlur={() => {
              // React puts this and the next change into one render, so the error is judged by the
              // address that addScheme returned, not by what was typed.
              setIsTyping(false)
              // Runs on leaving the field and not on each key, which would change the text under
              // the cursor while somebody types.
              change({ url: addScheme(url, 'http') })
            }}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isTriggerComplete(draft)} onClick={() => close(writeTrigger(draft, model))}>
          {model ? t('COMMON.ACTIONS.APPLY', 'Apply') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}
