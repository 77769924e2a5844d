import { CalendarDays, EllipsisVertical, MapPin, Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ComponentProps, HTMLAttributes, ReactNode } from 'react'
import type { ServerResource } from '~/data/reservations/places/resource'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { ruleChoices } from '~/data/reservations/rules/rule-choices'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { IconButton } from '~/kit/buttons/icon-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { RowHandle } from '~/kit/lists/drag/row-moves'
import { Menu } from '~/kit/overlays/menu'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { deleteAction, editAction } from '~/parts/records/usual-actions'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { getActiveDaysLabel } from './active-days'
import type { OrderedNames } from './ordered-names'
import { getPlacesLabel } from './place-kinds'
import { nameOfTarget } from './rule-targets'
import * as styles from './resource-reservation-rules.css'

interface Props {
  rule: ReservationRule
  names: OrderedNames
  place: Pick<ServerResource, 'timeZone' | 'currentTimeZone'>
  /** One above it says something else for the same people and places. */
  isReplaced?: boolean
  rowProps?: HTMLAttributes<HTMLLIElement>
  handleProps?: Pick<ComponentProps<typeof RowHandle>, 'onPointerDown' | 'onStep'>
  /** Without it, there is nothing to do with the rule. */
  onEdit?: () => void
  onDelete?: () => void
}

/** What a rule says, for whom, where and when. */
export const RuleRow = observer(function RuleRow({
  rule,
  names,
  place,
  isReplaced = false,
  rowProps,
  handleProps,
  onEdit,
  onDelete,
}: Props) {
  const { category, description, sourceName } = rule
  const { serviceId = '', menuId = '' } = rule.value ?? {}
  const menuName = names.menus.get(menuId)?.name
  const label = reservationRuleHelper.getReservationRuleLabel(
    menuName ? { ...rule, value: { ...rule.value, menuName } } : rule,
  )
  // The sentence about an order has it already.
  const name = rule.type === 'Service' ? undefined : rule.name
  const targetsLabel = findTargetsLabel(rule)
  const activeDays = getActiveDaysLabel(rule, place)
  const words = (
    <>
      <span>
        <bdi className={styles.sentence}>{label}</bdi> {name && <bdi>({name})</bdi>}
      </span>
      {description && (
        <span className={styles.description} dir="auto">
          {description}
        </span>
      )}
    </>
  )
  return (
    <li {...rowProps} className={`${styles.rule} ${rowProps?.className ?? ''}`}>
      {handleProps && <RowHandle name={label} {...handleProps} />}
      <div className={styles.content}>
        {onEdit ? (
          <button type="button" className={styles.opener} onClick={onEdit}>
            {words}
          </button>
        ) : (
          <span className={styles.words}>{words}</span>
        )}
        <div className={styles.facts}>
          <span>
            {listFacts([categoryNames[category]?.(), names.services.get(serviceId)?.name, getPlacesLabel(rule)])}
          </span>
          {targetsLabel && (
            <Fact icon={Users} name={t('RESERVATIONS.RULES.FOR', 'Only for')}>
              {targetsLabel}
            </Fact>
          )}
          {activeDays && (
            <Fact icon={CalendarDays} name={t('RESERVATIONS.RULES.ACTIVE_PERIOD', 'Active Period:')}>
              {activeDays}
            </Fact>
          )}
          {sourceName && (
            <Fact icon={MapPin} name={t('RESERVATIONS.RULES.INHERITED_FROM', 'This rule is inherited from')}>
              {sourceName}
            </Fact>
          )}
        </div>
        {isReplaced && (
          <p className={styles.replaced}>
            {t(
              'RESERVATIONS.RULES.REPLACED',
              'It has no effect: one further up says otherwise. Move this one above it.',
            )}
          </p>
        )}
      </div>
      {onEdit && (
        <Menu
          title={label}
          align="end"
          items={[editAction(), deleteAction()]}
          onAction={(action) => (action === 'edit' ? onEdit() : onDelete?.())}
        >
          <IconButton
            category="iconNeutral"
            size="small"
            icon={EllipsisVertical}
            iconA11yMessage={t('RESERVATIONS.RULES.MORE', 'More for “{{rule}}”', { rule: label })}
          />
        </Menu>
      )}
    </li>
  )
})

const Fact = ({ icon, name, children }: { icon: IconShape; name: string; children: ReactNode }) => (
  <span className={styles.fact}>
    <Icon path={icon} size={14} />
    <VisuallyHidden>{name} </VisuallyHidden>
    <TextTooltip>{children}</TextTooltip>
  </span>
)

/** Some types hold for everybody, whatever older clients have stored with them. */
function findTargetsLabel({ type, targets = [] }: ReservationRule): string {
  const isForSome = ruleChoices.getConstraintItem(type)?.supportTargets !== false
  return isForSome ? listFacts(targets.map(nameOfTarget)) : ''
}

const categoryNames: Readonly<Record<string, () => string>> = {
  Constraint: () => t('RESERVATIONS.RULES.CATEGORIES.CONSTRAINT', 'Limit'),
  Workflow: () => t('RESERVATIONS.RULES.CATEGORIES.WORKFLOW', 'Approval'),
  Checkpoint: () => t('RESERVATIONS.RULES.CATEGORIES.CHECKPOINT', 'Checkpoint'),
}
