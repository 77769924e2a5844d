import { ArrowLeft } from 'lucide-react'
import { useEffect, useState } from 'react'
import type { ReservationRule } from '~/data/reservations/reservation-rule'
import { reservationRuleHelper } from '~/data/reservations/rule-labels'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { deepCopy } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { BannerFields } from '../checkpoint/banner-fields'
import { ReservationRuleInputCheckpoint } from '../checkpoint/reservation-rule-input-checkpoint'
import { mendWindow } from '../checkpoint/checkpoint-window'
import { chooseKind, finishRule, isRuleComplete, isSameRule, openRule } from './rule-draft'
import * as styles from './rule-editor.css'
import { RuleKindList } from './rule-kind-list'
import { getKindLabel } from './rule-kinds'
import { RuleValueFields } from './rule-value'
import { RuleScopeFields } from './scope-fields'

/** One rule of a place. It begins with what the rule is about. Whoever opened it keeps the answer. */
export default function ResourceAddReservationRule({
  resolve: { rule: stored, resource },
  close,
  dismiss,
  guard,
}: DialogProps<'resourceAddReservationRule'>) {
  const [start, setStart] = useState(() => stored && openRule(deepCopy(stored)))
  const [rule, setRule] = useState(start)
  const [isChoosing, setIsChoosing] = useState(!start)
  const [isUploading, setIsUploading] = useState(false)
  const isChanged = Boolean(rule && start && !isSameRule(start, rule))
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const cancel = (
    <Button category="blind" onClick={() => void dismiss('cancel')}>
      {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
    </Button>
  )
  if (!rule || isChoosing) {
    return (
      <>
        <ModalHeader>{t('RESERVATIONS.RULES.CHOOSE_KIND', 'What is the rule about?')}</ModalHeader>
        <ModalBody>
          <RuleKindList
            placeType={resource.type}
            rule={rule}
            onChoose={(kind) => {
              const chosen = chooseKind(rule, kind)
              setRule(chosen)
              // Nothing is lost of a new rule that only has its kind.
              if (!stored && !isChanged) setStart(chosen)
              setIsChoosing(false)
            }}
          />
        </ModalBody>
        <ModalFooter>{cancel}</ModalFooter>
      </>
    )
  }

  // Some fields report twice before they are drawn again.
  const change = (changed: Partial<ReservationRule>) => setRule((newest = rule) => ({ ...newest, ...changed }))
  const label = getKindLabel(rule, resource.type)
  const isCheckpoint = rule.category === ReservationEnums.RuleCategory.Checkpoint
  const texts = (
    <>
      {rule.type !== 'Service' && (
        <Input
          label={t('RESERVATIONS.RULES.NAME', 'Name')}
          value={rule.name ?? ''}
          onChange={({ target }) => change({ name: target.value })}
        />
      )}
      <TextArea
        label={t('RESERVATIONS.RULES.DESCRIPTION', 'Description')}
        hint={t('RESERVATIONS.RULES.DESCRIPTION_HINT', 'Why there is this rule, for those who come up against it.')}
        value={rule.description ?? ''}
        onChange={({ target }) => change({ description: target.value })}
      />
    </>
  )
  const canSave = isRuleComplete(rule) && !isUploading
  return (
    <>
      <ModalHeader>{label}</ModalHeader>
      <ModalBody className={widerStack}>
        <div>
          <Button category="blind" size="small" icon={ArrowLeft} onClick={() => setIsChoosing(true)}>
            {t('RESERVATIONS.RULES.OTHER_KIND', 'Another kind of rule')}
          </Button>
        </div>
        <div className={styles.preview}>
          <span className={styles.previewTitle}>{t('RESERVATIONS.RULES.PREVIEW', 'What employees read')}</span>
          <span className={styles.previewText}>
            {isRuleComplete(rule) ? reservationRuleHelper.getReservationRuleLabel(rule) : '…'}
          </span>
        </div>
        {isCheckpoint && texts}
        {isCheckpoint ? (
          <ReservationRuleInputCheckpoint
            key={rule.type}
            rule={rule}
            onChange={change}
            onWindowLeave={() => setRule((newest = rule) => mendWindow(newest, start))}
            onProcessing={setIsUploading}
          />
        ) : (
          <div className={wideStack}>
            <RuleValueFields rule={rule} label={label} onChange={change} />
          </div>
        )}
        <RuleScopeFields rule={rule} place={resource} onChange={change} />
        {isCheckpoint && <BannerFields rule={rule} onChange={change} />}
        {!isCheckpoint && texts}
      </ModalBody>
      <ModalFooter>
        {cancel}
        <Button disabled={!canSave} onClick={() => close(finishRule(rule, stored))}>
          {stored ? t('COMMON.ACTIONS.APPLY', 'Apply') : t('RESERVATIONS.RULES.ADD', 'Add a rule')}
        </Button>
      </ModalFooter>
    </>
  )
}
