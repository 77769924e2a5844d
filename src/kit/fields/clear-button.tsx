import { X } from 'lucide-react'
import type { RefObject } from 'react'
import { Icon } from '~/kit/icons/icon'
import { useTranslations } from '~/kit/translations'
import { aboveOpener, boxButton } from './field.css'

interface Props {
  onClear: () => void
  /** Takes the focus, since the cross goes away. */
  focusAfter: RefObject<HTMLElement | null>
}

/** The cross that empties a field. */
export function ClearButton({ onClear, focusAfter }: Props) {
  const { translate } = useTranslations()
  return (
    <button
      type="button"
      className={`${boxButton} ${aboveOpener}`}
      aria-label={translate('Clear')}
      // The field around it would take the press for its own.
      onPointerDown={(event) => event.stopPropagation()}
      onMouseDown={(event) => event.preventDefault()}
      onClick={() => {
        onClear()
        focusAfter.current?.focus()
      }}
    >
      <Icon path={X} />
    </button>
  )
}
