/*
 * Lists the notifications of a checkpoint and lets people add, change and delete them. It keeps no
 * list of its own: each action builds a new array and hands it to the parent, which passes it back
 * to be drawn. Adding and changing use the same dialog and differ only in whether a trigger is
 * given to it. Labels are worked out from the trigger, not read from its stored name.
 */
import { EllipsisVertical, Plus } from 'lucide-react'
import { useRef } from 'react'
import type { CheckpointTrigger } from '~/data/reservations/rules/reservation-rule'
import { ruleChoices } from '~/data/reservations/rules/rule-choices'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Menu } from '~/kit/overlays/menu'
import { grow, row, stack } from '~/kit/styles/arranging.css'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

interface Props {
  triggers: readonly CheckpointTrigger[]
  onChange: (triggers: CheckpointTrigger[]) => void
}

/** Who hears what has become of a checkpoint. */
export function TriggerList({ triggers, onChange }: Props) {
  // Takes the focus when a trigger is removed.
  const addButton = useRef<HTMLElement>(null)
  // Without a model the answer is added at the end; with one it takes the place of the trigger
  // with the same id, so the order stays. Ids have to differ within the list, as they are also the
  // keys of the rows.
  const edit = async (model?: CheckpointTrigger) => {
    const answer = await modalService.ask({
      component: 'resourceReservationRulesCheckpointEditTrigger',
      resolve: { model },
    })
    // No answer means that nothing is to change, so the parent isn't told.
    if (!answer) return
    // Replaces whatever name the dialog answers with, so that the stored name is the label for the
    // trigger's present settings.
    const trigger = { ...answer, name: ruleChoices.getDefaultTriggerLabel(answer) }
    onChange(model ? triggers.map((one) => (one.id === model.id ? trigger : one)) : [...triggers, trigger])
  }
  const remove = ({ id }: CheckpointTrigger) => {
    // The row is about to go, and the menu button in it too. Focus that stayed there would be lost
    // to people who use a keyboard or a screen reader.
    addButton.current?.focus()
    onChange(triggers.filter((one) => one.id !== id))
  }
  return (
    <FieldFrame label={t('RESERVATIONS.RULES.TRIGGERS', 'Notifications')} isGroup>
      {(names) => (
        <div role="group" {...names} className={stack}>
          {triggers.length > 0 && (
            <ul>
              {triggers.map((trigger) => {
                // Serves as the text of the row, the title of its menu and part of the message on
                // the icon button, so that several such buttons can be told apart.
                const name = ruleChoices.getDefaultTriggerLabel(trigger)
                return (
                  <li key={trigger.id} className={row}>
                    <span className={grow} dir="auto">
                      {name}
                    </span>
                    <Menu
                      title={name}
                      align="end"
                      items={[editAction(), deleteAction()]}
                      onAction={(action) => (action === 'edit' ? void edit(trigger) : remove(trigger))}
                    >
                      <IconButton
                        category="iconNeutral"
                        size="small"
                        icon={EllipsisVertical}
                        iconA11yMessage={t('RESERVATIONS.RULES.MORE', 'More for “{{rule}}”', { rule: name })}
                      />
                    </Menu>
                  </li>
                )
              })}
            </ul>
          )}
          <div>
            <Button ref={addButton} category="secondary" size="small" icon={Plus} onClick={() => void edit()}>
              {t('RESERVATIONS.RULES.ADD_TRIGGER', 'Tell somebody')}
            </Button>
          </div>
        </div>
      )}
    </FieldFrame>
  )
}
