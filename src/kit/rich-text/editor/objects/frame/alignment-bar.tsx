import {
  AlignHorizontalJustifyCenter,
  AlignHorizontalJustifyEnd,
  AlignHorizontalJustifyStart,
  Expand,
  StretchHorizontal,
} from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { ToolButton } from '../../text/tool-button'
import type { Alignment } from '../object-data'
import * as styles from './object-frame.css'

interface Props {
  alignments: readonly Alignment[]
  alignment: Alignment
  onChange(alignment: Alignment): void
}

/** Where an object stands in the text. */
export function AlignmentBar({ alignments, alignment, onChange }: Props) {
  const { translate } = useTranslations()
  const choices: Record<Alignment, [icon: IconShape, label: string]> = {
    center: [AlignHorizontalJustifyCenter, translate('As wide as the text')],
    wide: [StretchHorizontal, translate('Wider than the text')],
    full: [Expand, translate('As wide as the page')],
    left: [AlignHorizontalJustifyStart, translate('On the left, beside the text')],
    right: [AlignHorizontalJustifyEnd, translate('On the right, beside the text')],
  }
  return (
    <div role="group" aria-label={translate('Place in the text')} className={styles.alignmentBar}>
      {alignments.map((choice) => (
        <ToolButton
          key={choice}
          icon={choices[choice][0]}
          label={choices[choice][1]}
          isPressed={choice === alignment}
          onPress={() => onChange(choice)}
        />
      ))}
    </div>
  )
}
