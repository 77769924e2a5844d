import { Check } from 'lucide-react'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import * as styles from './steps.css'

interface Props {
  /** The names of all steps, in their order. */
  steps: readonly string[]
  /** Counted from 0. Those before it are done. */
  current: number
  'aria-label'?: string
}

/**
 * How far somebody has come with something that takes several steps. Buttons below lead on and back.
 *
 *     <Steps steps={['Account', 'Places', 'Rooms']} current={1} />
 *
 * A phone says "2 of 3: Places".
 */
export function Steps({ steps, current, 'aria-label': label }: Props) {
  const { translate } = useTranslations()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  if (!isDesk) {
    return (
      <div role="group" aria-label={label ?? translate('Steps')} className={styles.phone}>
        <p className={styles.position}>
          {translate('{{number}} of {{count}}: {{step}}', {
            number: current + 1,
            count: steps.length,
            step: steps[current] ?? '',
          })}
        </p>
        <div aria-hidden className={styles.track}>
          {steps.map((name, index) => (
            <span key={name} className={index <= current ? styles.reached : styles.coming} />
          ))}
        </div>
      </div>
    )
  }
  return (
    <ol aria-label={label ?? translate('Steps')} className={styles.steps}>
      {steps.map((name, index) => (
        <li key={name} aria-current={index === current ? 'step' : undefined} className={styles.step}>
          <span className={`${styles.mark} ${index <= current ? styles.reachedMark : ''}`}>
            {index < current ? <Icon path={Check} size={16} aria-label={translate('Done')} /> : index + 1}
          </span>
          <span className={styles.name}>{name}</span>
        </li>
      ))}
    </ol>
  )
}
