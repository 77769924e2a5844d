import { ArrowLeft } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import type { Resource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { getFocusableElements } from '~/kit/layout/focusable'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { BannerFields } from '../checkpoint/banner-fields'
import { ReservationRuleInputCheckpoint } from '../checkpoint/reservation-rule-input-checkpoint'
import { isRuleComplete } from './rule-draft'
import * as styles from './rule-editor.css'
import { RuleValueFields } from './rule-value'
import { RuleScopeFields } from './scope-fields'

interface Props {
  rule: ReservationRule
  /** What the rule is about. */
  label: string
  place: Pick<Resource, 'type'> & Partial<Resource>
  onChange: (changed: Partial<ReservationRule>) => void
  /** Somebody has left the fields for when a checkpoint is open. */
  onWindowLeave: () => void
  onProcessing: (isProcessing: boolean) => void
  /** Leads back to the kinds of rules. */
  onOtherKind: () => void
}

/** Everything that a rule of one kind says, below the sentence that employees read. */
export function RuleForm({ rule, label, place, onChange, onWindowLeave, onProcessing, onOtherKind }: Props) {
  const isCheckpoint = rule.category === ReservationEnums.RuleCategory.Checkpoint
  // What people read has a heading; an order is called by its menu.
  const hasHeading = isCheckpoint && rule.type !== 'Service'
  const texts = <RuleTexts rule={rule} onChange={onChange} />
  return (
    <div ref={useFocusInForm()} className={widerStack}>
      <div>
        <Button category="blind" size="small" icon={ArrowLeft} onClick={onOtherKind}>
          {t('RESERVATIONS.RULES.OTHER_KIND', 'Another kind of rule')}
        </Button>
      </div>
      <div className={styles.preview}>
        <span className={styles.previewTitle}>{t('RESERVATIONS.RULES.PREVIEW', 'What employees read')}</span>
        <bdi className={styles.previewText}>
          {isRuleComplete(rule) ? reservationRuleHelper.getReservationRuleLabel(rule) : '…'}
        </bdi>
      </div>
      {hasHeading && texts}
      {isCheckpoint ? (
        <ReservationRuleInputCheckpoint {...{ rule, onChange, onWindowLeave, onProcessing }} />
      ) : (
        <div className={wideStack}>
          <RuleValueFields rule={rule} label={label} onChange={onChange} />
        </div>
      )}
      <RuleScopeFields rule={rule} place={place} onChange={onChange} />
      {!hasHeading && texts}
      {isCheckpoint && <BannerFields rule={rule} onChange={onChange} />}
    </div>
  )
}

function RuleTexts({ rule, onChange }: Pick<Props, 'rule' | 'onChange'>) {
  return (
    <>
      {rule.type !== 'Service' && (
        <Input
          label={t('RESERVATIONS.RULES.NAME', 'Name')}
          value={rule.name ?? ''}
          onChange={({ target }) => onChange({ name: target.value })}
        />
      )}
      <TextArea
        label={t('RESERVATIONS.RULES.DESCRIPTION', 'Description')}
        hint={t('RESERVATIONS.RULES.DESCRIPTION_HINT', 'Why there is this rule, for those who come up against it.')}
        value={rule.description ?? ''}
        onChange={({ target }) => onChange({ description: target.value })}
      />
    </>
  )
}

/** The list from which people come is gone, and the focus with it. */
function useFocusInForm() {
  const form = useRef<HTMLDivElement>(null)
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const focusForm = useEffectEvent(() => {
    const [wayBack, firstField] = form.current ? getFocusableElements(form.current) : []
    // On a phone, a field would bring up the keyboard before anybody has read what it is for.
    const first = isDesk ? firstField : wayBack
    first?.focus()
  })
  useEffect(() => focusForm(), [])
  return form
}
