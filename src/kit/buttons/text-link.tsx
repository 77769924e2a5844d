import { textEllipsis } from '~/kit/styles/mixins'
import * as styles from './labels.css'
import { Pressable, type PressableProps } from './pressable'

interface Props {
  text: string
  href?: string
  /** Ends in "…" after so many; 0 shows all. */
  rows?: number
  onClick?: PressableProps['onClick']
}

/** A line of text that is a link, or a button where it has no address. */
export const TextLink = ({ text, href, rows = 1, onClick }: Props) => (
  <Pressable
    href={href}
    onClick={onClick}
    className={`${href === undefined ? styles.asButton : styles.asLink} ${rows === 1 ? styles.oneLine : ''}`}
    style={rows === 0 ? undefined : textEllipsis(rows)}
  >
    {text}
  </Pressable>
)
