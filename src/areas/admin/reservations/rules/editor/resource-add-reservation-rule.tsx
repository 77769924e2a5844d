/*
 * Shows the dialog in which one rule of a place is added or changed. A new rule starts with the
 * list of kinds and goes on to the form; a stored one opens in the form and can go back to the
 * list. The form reports partial changes, which are merged into the rule held here. That rule is
 * compared with the one at the start to decide whether leaving needs a question, and only the main
 * button hands a finished rule to the opener.
 */
import { useEffect, useState } from 'react'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { Button } from '~/kit/buttons/button'
import { useSettledFirst } from '~/kit/fields/saved-together'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { mendWindow } from '../checkpoint/checkpoint-window'
import { chooseKind, finishRule, isRuleComplete, isSameRule, openRule } from './rule-draft'
import { RuleForm } from './rule-form'
import { RuleKindList } from './rule-kind-list'
import { getKindLabel, type RuleKind } from './rule-kinds'

/** One rule of a place. It begins with what the rule is about. Whoever opened it keeps the answer. */
export default function ResourceAddReservationRule({
  resolve: { rule: stored, resource },
  close,
  dismiss,
  guard,
}: DialogProps<'resourceAddReservationRule'>) {
  // The rule as it was before any edit, undefined for a new one. It is made from a deep copy, so
  // edits can't reach the object of whoever opened the dialog.
  const [start, setStart] = useState(() => stored && openRule(deepCopy(stored)))
  const [rule, setRule] = useState(start)
  const [isChoosing, setIsChoosing] = useState(!start)
  // The main button stays disabled while a file is on its way, even if the rule looks complete.
  const [isUploading, setIsUploading] = useState(false)
  const isChanged = Boolean(rule && start && !isSameRule(start, rule))
  // The question is registered only while there are edits to lose, and is taken back when they are
  // undone.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  // This is a hook, so it has to be called before the early return for the list of kinds.
  const chooseOther = useSettledFirst(() => setIsChoosing(true))

  // For a new rule without edits, the chosen kind becomes the new start, so cancelling right after
  // asks nothing. The start of a stored rule never moves, and a new kind is compared with what was
  // opened.
  const choose = (kind: RuleKind) => {
    const chosen = chooseKind(rule, kind)
    setRule(chosen)
    setIsChoosing(false)
    // Nothing is lost of a new rule that only has its kind.
    if (!stored && !isChanged) setStart(chosen)
  }
  const cancel = (
    <Button category="blind" onClick={() => void dismiss('cancel')}>
      {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
    </Button>
  )
  // Past this point there is a rule, which the label, the form and the button need.
  if (!rule || isChoosing) {
    return (
      <>
        <ModalHeader>{t('RESERVATIONS.RULES.CHOOSE_KIND', 'What is the rule about?')}</ModalHeader>
        <ModalBody>
          <RuleKindList placeType={resource.type} rule={rule} onChoose={choose} />
        </ModalBody>
        <ModalFooter>{cancel}</ModalFooter>
      </>
    )
  }

  // Some fields report twice before they are drawn again.
  const change = (changed: Partial<ReservationRule>) => setRule((newest = rule) => ({ ...newest, ...changed }))
  const label = getKindLabel(rule, resource.type)
  // Leaving the window fields mends the newest state, not the rule of this drawing, so a change
  // reported just before in the same event is included.
  return (
    <>
      <ModalHeader>{label}</ModalHeader>
      <ModalBody>
        <RuleForm
          rule={rule}
          label={label}
          place={resource}
          onChange={change}
          onWindowLeave={() => setRule((newest = rule) => mendWindow(newest, start))}
          onProcessing={setIsUploading}
          onOtherKind={chooseOther}
        />
      </ModalBody>
      <ModalFooter>
        {cancel}
        <Button disabled={!isRuleComplete(rule) || isUploading} onClick={() => close(finishRule(rule, stored))}>
          {stored ? t('COMMON.ACTIONS.APPLY', 'Apply') : t('RESERVATIONS.RULES.ADD', 'Add a rule')}
        </Button>
      </ModalFooter>
    </>
  )
}
