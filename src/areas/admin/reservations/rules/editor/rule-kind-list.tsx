/*
 * Shows the kinds of rules for a type of place in titled groups, each kind as a button. It keeps
 * no choice of its own: the current kind is read from the rule, and a click only hands the kind to
 * the caller.
 */
import { ChevronRight } from 'lucide-react'
import type { ReservationRule } from '~/data/reservations/rules/reservation-rule'
import { Icon } from '~/kit/icons/icon'
import { stack, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import * as styles from './rule-editor.css'
import { listRuleKinds, type RuleKind } from './rule-kinds'

interface Props {
  /**
   * Decides which kinds listRuleKinds offers.
   */
  placeType: string
  /** The rule as it is. None for a new one. */
  rule?: ReservationRule
  /**
   * Also called for the kind that is already current, so the receiver has to cope with that;
   * chooseKind then returns the rule unchanged. A kind is current only if both category and type
   * match.
   */
  onChoose: (kind: RuleKind) => void
}

/** What a rule can ask for. */
export const RuleKindList = ({ placeType, rule, onChoose }: Props) => (
  <div className={widerStack}>
    {listRuleKinds(placeType).map(({ title, kinds }) => (
      <section key={title} className={stack}>
        <h3 className={text.heading6}>{title}</h3>
        <ul className={styles.kinds}>
          {kinds.map((kind) => (
            <li key={kind.type}>
              <button
                type="button"
                className={styles.kind}
                aria-current={rule?.category === kind.category && rule.type === kind.type}
                onClick={() => onChoose(kind)}
              >
                {kind.label}
                <Icon path={ChevronRight} size={18} className={styles.kindMark} />
              </button>
            </li>
          ))}
        </ul>
      </section>
    ))}
  </div>
)
