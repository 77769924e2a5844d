import type { ButtonHTMLAttributes, Ref } from 'react'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { useEditor } from '../editor-context'
import * as styles from './tools.css'

interface Props extends Omit<ButtonHTMLAttributes<HTMLButtonElement>, 'onClick'> {
  icon: IconShape
  label: string
  /** For what can be on or off. */
  isPressed?: boolean
  /** On a phone it waits behind "More". */
  isRare?: boolean
  onPress(): void
  ref?: Ref<HTMLButtonElement>
}

/** A button for the toolbar of a text. The text keeps the focus, and a phone its keyboard. */
export function ToolButton({ icon, label, isPressed, isRare = false, onPress, className = '', ...attributes }: Props) {
  const { getEditorRef } = useEditor()
  return (
    <button
      type="button"
      {...attributes}
      aria-label={label}
      aria-pressed={isPressed}
      title={label}
      data-rare={isRare || undefined}
      className={`${styles.tool} ${className}`}
      onMouseDown={(event) => event.preventDefault()}
      onClick={({ detail }) => {
        // Whoever came by the keyboard goes on from here.
        if (detail > 0) getEditorRef()?.focus()
        onPress()
      }}
    >
      <Icon path={icon} size={20} />
    </button>
  )
}
