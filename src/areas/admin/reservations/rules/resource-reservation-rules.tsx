/*
 * Shows a place's own rules, which can be added, changed, moved and deleted, and below them the
 * inherited ones that are in force. It keeps no copy of the rules: each action computes a whole
 * new list from the model and passes it through `report` to `onChange`, and the owner has to put
 * it into the model. What is displayed is a filtered part of that list, so changes start from the
 * full one and hidden rules aren't lost. Names of services and menus come in later and also
 * correct the times of orders.
 */
import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { browseReservationUIService } from '~/data/reservations/browse-reservation-ui-service'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import type { ServerResource } from '~/data/reservations/places/resource'
import { reservationRuleHelper } from '~/data/reservations/rules/rule-labels'
import { findRulesInForce } from '~/data/reservations/rules/rules-in-force'
import { Button } from '~/kit/buttons/button'
import { useRowMoves } from '~/kit/lists/drag/row-moves'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { type OrderedNames, useOrderedNames } from './ordered-names'
import { addRule, changeRule, moveRule } from './own-rules'
import { RuleRow } from './rule-row'
import * as styles from './resource-reservation-rules.css'

interface Props {
  /** The edited place. Whoever moves it puts what it gets there into `inheritedReservationRules`. */
  model: Pick<
    ServerResource,
    'type' | 'subType' | 'timeZone' | 'currentTimeZone' | 'reservationRules' | 'inheritedReservationRules'
  >
  /**
   * Takes away the button for adding, the handles for moving and the opening of a rule for
   * editing.
   */
  isReadOnly?: boolean
  /** Gets all of the place's own rules after each change, also those that aren't shown. Looking changes nothing. */
  onChange: (reservationRules: ReservationRule[]) => void
}

/** The rules of a place, to change and to order, and those that it gets from above. */
export const ResourceReservationRules = observer(function ResourceReservationRules({
  model,
  isReadOnly = false,
  onChange,
}: Props) {
  const { reservationRules = [], inheritedReservationRules = [] } = model
  // The result is searched with `includes` here and for each row, which works by identity. So it
  // has to hold the very records of the model, not copies.
  const inForce = findRulesInForce(model, { withInside: true })
  const ownRules = reservationRules.filter(isShown)
  // An inherited rule that isn't in force is left out, while an own one stays in its list and is
  // marked as replaced.
  const inheritedRules = inForce.filter((rule) => inheritedReservationRules.includes(rule) && isShown(rule))
  // Only shown rules are looked up, so only their menus can be known in `followMenu`.
  const names = useOrderedNames([...ownRules, ...inheritedRules])

  const addButton = useRef<HTMLElement>(null)
  // Every change passes here, so an outdated order is corrected along with whatever else was
  // changed, and never by merely opening the rules.
  const report = (rules: readonly ReservationRule[]) => onChange(rules.map((rule) => followMenu(rule, names)))
  // The positions count shown rows only. `moveRule` needs both lists to translate them into
  // positions among all rules.
  const moves = useRowMoves<HTMLUListElement>(ownRules.length, (from, to) =>
    report(moveRule(reservationRules, ownRules, from, to)),
  )
  const add = async () => {
    const rule = await modalService.ask({ component: 'resourceAddReservationRule', resolve: { resource: model } })
    // Without an answer from the dialog nothing is reported.
    if (rule) report(addRule(model, rule))
  }
  const edit = async (rule: ReservationRule) => {
    const changed = await modalService.ask({
      component: 'resourceAddReservationRule',
      resolve: { rule, resource: model },
    })
    // Without a change it is the same record.
    if (changed && changed !== rule) report(changeRule(model, changed))
  }
  // The focus moves first, because the row that held it is about to disappear and keyboard users
  // would have to start again from the top. The rule is then taken out of the full list by its id.
  const remove = ({ id }: ReservationRule) => {
    addButton.current?.focus()
    report(reservationRules.filter((rule) => rule.id !== id))
  }

  return (
    <div className={widerStack}>
      <section className={stack}>
        <header className={styles.header}>
          <h3 className={text.heading5}>{t('RESERVATIONS.RULES.OWN', 'Rules of this place')}</h3>
          {!isReadOnly && (
            <Button ref={addButton} category="secondary" size="small" icon={Plus} onClick={() => void add()}>
              {t('RESERVATIONS.RULES.ADD', 'Add a rule')}
            </Button>
          )}
        </header>
        {ownRules.length > 0 ? (
          <ul ref={moves.list} className={styles.rules}>
            {ownRules.map((rule, index) => (
              <RuleRow
                key={rule.id}
                {...{ rule, names }}
                place={model}
                isReplaced={!inForce.includes(rule)}
                rowProps={moves.rowProps(index)}
                handleProps={!isReadOnly && ownRules.length > 1 ? moves.handleProps(index) : undefined}
                onEdit={isReadOnly ? undefined : () => void edit(rule)}
                onDelete={() => remove(rule)}
              />
            ))}
          </ul>
        ) : (
          <p className={soft}>
            {t('RESERVATIONS.RULES.NO_OWN', 'It has none of its own. What holds above it, holds here too.')}
          </p>
        )}
      </section>
      {inheritedRules.length > 0 && (
        <section className={stack}>
          <h3 className={text.heading5}>{t('RESERVATIONS.RULES.INHERITED', 'From the places above')}</h3>
          <p className={soft}>
            {t('RESERVATIONS.RULES.INHERITED_HINT', 'Where this place has a limit of the same kind, its own counts.')}
          </p>
          <ul className={styles.rules}>
            {inheritedRules.map((rule, index) => (
              <RuleRow key={`${rule.id} ${index}`} {...{ rule, names }} place={model} />
            ))}
          </ul>
        </section>
      )}
    </div>
  )
})

/** Nobody has approvals on old servers, and nobody can say what rules of newer ones mean. They are kept as they are. */
const isShown = (rule: ReservationRule): boolean =>
  reservationRuleHelper.isKnownRule(rule) &&
  (rule.type !== ReservationEnums.WorkflowRule.RequireApproval || browseReservationUIService.isApprovalEnabled())

/** An order has to be there as long before as the kitchen needs now. */
function followMenu(rule: ReservationRule, { menus }: OrderedNames): ReservationRule {
  // A rule without a menu, or with one that isn't known yet, gets undefined here and stays as it
  // is.
  const { preparationTime } = menus.get(rule.value?.menuId ?? '') ?? {}
  const isBefore = rule.type === 'Service' && rule.validToOption === 'BeforeEventStart'
  // With a menu that takes 45 minutes, an order valid until 30 minutes before the start gets 45.
  // It also goes down when the menu needs less, and 0 is a time like any other. A copy is made
  // only when the time differs, so the model's own record isn't altered.
  return !isBefore || preparationTime === undefined || preparationTime === rule.validTo
    ? rule
    : { ...rule, validTo: preparationTime }
}
