import { Monitor, Users } from 'lucide-react'
import { type CountedTarget, countDisplays, countPeople } from '~/data/publishing/count-targets'
import { TextButton } from '~/kit/buttons/text-button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { useLoaded } from '~/kit/layout/use-loaded'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import * as styles from './publish-count.css'

interface Props {
  /** "device,user", one of them, or another order. */
  layout?: string
  devices?: readonly CountedTarget[]
  users?: readonly CountedTarget[]
}

/** How many displays and people some targets reach, counted again as soon as there are others. */
export function PublishCount({ layout = '', devices = [], users = [] }: Props) {
  const targets = { device: devices, user: users }
  const named = layout.split(',').filter((kind) => kind === 'device' || kind === 'user')
  const kinds = named.length > 0 ? named : (['device', 'user'] as const)
  return (
    <p className={styles.counts} role="status">
      {kinds.map((kind) => (
        <Counter
          key={`${kind} ${targets[kind].map(({ id, type }) => `${type} ${id}`).join()}`}
          kind={kind}
          targets={targets[kind]}
        />
      ))}
    </p>
  )
}

const counters = {
  device: { count: countDisplays, noun: 'display', icon: Monitor },
  user: { count: countPeople, noun: 'user', icon: Users },
} as const

function Counter({ kind, targets }: { kind: keyof typeof counters; targets: readonly CountedTarget[] }) {
  const { count, noun, icon } = counters[kind]
  const { result, hasFailed, reload } = useLoaded(() => count(targets))
  return (
    <span className={styles.counter}>
      <Icon path={icon} size={16} />
      {hasFailed ? (
        <>
          {itemCount('–', noun)}
          <TextButton onClick={reload}>{t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}</TextButton>
        </>
      ) : (
        (result !== undefined && itemCount(result, noun)) || <Skeleton width={72} height={14} />
      )}
    </span>
  )
}
