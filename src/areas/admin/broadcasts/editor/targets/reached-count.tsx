import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import type { RulesCriteria } from '~/data/targets/target-rules'
import { Button } from '~/kit/buttons/button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { t } from '~/platform/texts/texts'
import type { TargetKind } from './target-kinds'

interface Props {
  kind: TargetKind
  rules: RulesCriteria
  /** Writes the number. */
  children(count: number): ReactNode
}

/** How many rules reach now. While nobody can say, it never says 0, and holds nobody up. */
export const ReachedCount = observer(function ReachedCount({ kind, rules, children }: Props) {
  const named = toJS(rules)
  const ids = named.flatMap(({ filters }) => filters.flatMap(({ criterias }) => criterias.map(({ value }) => value)))
  return <Counted key={ids.join()} count={() => kind.count(named)} write={children} />
})

function Counted({ count, write }: { count(): Promise<number>; write: Props['children'] }) {
  const { result, hasFailed, reload } = useLoaded(count)
  if (result !== undefined) return write(result)
  if (!hasFailed) return <SkeletonText width={140} />
  return (
    <>
      {t('BROADCASTS.TARGETS.NOT_COUNTED', 'We couldn’t count how many it reaches.')}{' '}
      <Button category="link" size="small" onClick={reload}>
        {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      </Button>
    </>
  )
}
