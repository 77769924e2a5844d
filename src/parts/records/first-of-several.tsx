import { Icon, type IconShape } from '~/kit/icons/icon'
import { cutOff } from '~/kit/styles/text.css'
import { listFacts } from '~/platform/texts/phrases'
import * as styles from './first-of-several.css'

interface Props {
  icon: IconShape
  names: readonly string[] | undefined
}

/** Tags or groups where there is room for one: "Doors +2". Whoever points at it reads the others. */
export function FirstOfSeveral({ icon, names: [first, ...others] = [] }: Props) {
  if (first === undefined) return null
  return (
    <span className={styles.line} title={listFacts([first, ...others])}>
      <Icon path={icon} size={14} />
      <bdi className={cutOff}>{first}</bdi>
      {others.length > 0 && (
        <span aria-label={listFacts(others)} role="img" dir="ltr" className={styles.rest}>
          +{others.length}
        </span>
      )}
    </span>
  )
}
