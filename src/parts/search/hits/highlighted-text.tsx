import { cutAround, splitHighlight, withoutMarks } from '~/data/search/highlights'
import * as styles from './highlighted-text.css'

interface Props {
  /** What stands there when nothing of it was found. */
  defaultText: string
  /** The found piece of it, with its marks. */
  highlightText?: string
  /** In letters. What is left out before and behind is an ellipsis. */
  maxLength?: number
}

export const previewTextLengths = { short: 120, long: 360 } as const

/** A text with the words in it that people have searched for. */
export function HighlightedText({ defaultText, highlightText, maxLength = previewTextLengths.short }: Props) {
  const pieces = highlightText ? splitHighlight(highlightText) : [{ text: defaultText, isMatch: false }]
  // A piece from the middle of a text begins in the middle of a sentence.
  const isCut =
    highlightText &&
    !defaultText.startsWith(withoutMarks(highlightText)) &&
    /^\p{Ll}/u.test(withoutMarks(highlightText))
  return (
    <bdi>
      {isCut && '… '}
      {cutAround(pieces, maxLength).map(({ text, isMatch }, index) =>
        isMatch ? (
          <mark key={index} className={styles.match}>
            {text}
          </mark>
        ) : (
          text
        ),
      )}
    </bdi>
  )
}
