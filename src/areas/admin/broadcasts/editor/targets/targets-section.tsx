import { observer } from 'mobx-react-lite'
import { type ReactNode, useId, useState } from 'react'
import type { TargetChoice, TargetFilter } from '~/data/broadcasts/broadcast-targets'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { RadioGroup } from '~/kit/fields/radio-group'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useLoaded } from '~/kit/layout/use-loaded'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { BroadcastLocation } from '../broadcast-editor'
import { ReachedCount } from './reached-count'
import { SpecificTargets } from './specific-targets'
import { isChosen, ruleForAll } from './target-choices'
import type { TargetKind } from './target-kinds'

interface Props {
  kind: TargetKind
  /** Changed in place. */
  target: TargetChoice
  location: BroadcastLocation
  /** People may not set them here. */
  isReadOnly: boolean
  onChange(): void
  /** How those who are chosen get it. */
  children: ReactNode
}

/** Which displays, or which people: none, all of the location, those that are named, or what was put together elsewhere. */
export const TargetsSection = observer(function TargetsSection({
  kind,
  target,
  location,
  isReadOnly,
  onChange,
  children,
}: Props) {
  const titleId = useId()
  const texts = kind.getTexts()
  return (
    <section aria-labelledby={titleId} className={wideStack}>
      <div>
        <h3 id={titleId} className={text.heading4}>
          {texts.title}
        </h3>
        {isReadOnly && <p className={soft}>{t('BROADCASTS.TARGETS.READ_ONLY', 'You may not choose them here.')}</p>}
      </div>
      {isReadOnly ? (
        <WhoIsReached kind={kind} target={target} location={location} />
      ) : (
        <>
          <FilterField kind={kind} target={target} location={location} onChange={onChange} />
          {isChosen(target) && children}
        </>
      )}
    </section>
  )
})

/** The same as text. */
export const WhoIsReached = observer(function WhoIsReached({
  kind,
  target,
  location,
}: Pick<Props, 'kind' | 'target' | 'location'>) {
  const { none, nameAll } = kind.getTexts()
  if (!isChosen(target)) return <p>{none}</p>
  if (target.filter === 'All') return <p>{nameAll(undefined, location.name)}</p>
  return (
    <ul className={stack}>
      {kind.readLabels(target.rules).map((label) => (
        <li key={label}>{label}</li>
      ))}
    </ul>
  )
})

const FilterField = observer(function FilterField({
  kind,
  target,
  location,
  onChange,
}: Omit<Props, 'isReadOnly' | 'children'>) {
  const { filter, rules } = target
  const texts = kind.getTexts()
  const all = ruleForAll(location)
  // Without the number, "All" is as good.
  const { result: count } = useLoaded(() => kind.count(all))
  /** What people had chosen before they looked at something else. */
  const [earlier, setEarlier] = useState<Partial<Record<TargetFilter, RulesCriteria>>>({ [filter]: rules })

  const choose = (chosen: TargetFilter) => {
    setEarlier({ ...earlier, [filter]: rules })
    // Nobody is nobody: nothing is left that could still reach somebody.
    const next = { None: [], All: all, Specific: earlier.Specific ?? [], Custom: earlier.Custom ?? [] }
    change(target, { filter: chosen, rules: next[chosen] })
    onChange()
  }
  const custom = filter === 'Custom' ? rules : earlier.Custom
  return (
    <>
      <RadioGroup<TargetFilter>
        aria-label={texts.title}
        options={[
          { value: 'None', label: texts.none },
          { value: 'All', label: texts.nameAll(count, location.name) },
          { value: 'Specific', label: texts.specific },
          ...(custom
            ? [
                {
                  value: 'Custom' as const,
                  label: t('BROADCASTS.TARGETS.CUSTOM', 'By rules that were made elsewhere'),
                  hint: kind.readLabels(custom).join(' · '),
                },
              ]
            : []),
        ]}
        value={filter}
        onChange={choose}
      />
      {filter === 'Specific' && (
        <SpecificTargets
          kind={kind}
          rules={rules}
          locationId={location.id}
          onChange={(changed) => {
            change(target, { rules: changed })
            onChange()
          }}
        />
      )}
      {(filter === 'Specific' || filter === 'Custom') && rules.length > 0 && (
        <p role="status" className={soft}>
          <ReachedCount kind={kind} rules={rules}>
            {texts.countReached}
          </ReachedCount>
        </p>
      )}
      {(filter === 'All' || filter === 'Custom') && (
        <FoldingSection key={filter} title={t('BROADCASTS.TARGETS.SEE_ALL', 'See which')}>
          <kind.Reached model={rules} />
        </FoldingSection>
      )}
    </>
  )
})
