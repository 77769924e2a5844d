import type { CSSProperties, DOMAttributes, MouseEvent, ReactNode, Ref } from 'react'
import { Button, type ButtonProps } from 'react-aria-components/Button'
import { Link } from 'react-aria-components/Link'

type FromReactAria = Omit<
  ButtonProps,
  keyof DOMAttributes<HTMLButtonElement> | 'className' | 'style' | 'render' | 'isDisabled' | 'isPending'
> &
  Pick<ButtonProps, 'onKeyDown' | 'onKeyUp' | 'onFocus' | 'onBlur'> &
  Pick<
    DOMAttributes<HTMLElement>,
    'onClick' | 'onMouseDown' | 'onMouseEnter' | 'onMouseLeave' | 'onMouseOver' | 'onPointerDown' | 'onContextMenu'
  >

/** What every button of the kit takes. */
export interface PressableProps extends FromReactAria {
  /** Makes it a link. */
  href?: string
  target?: string
  rel?: string
  disabled?: boolean
  /** Keeps the focus and lets no tap, Space or Enter through. */
  loading?: boolean
  role?: string
  title?: string
  tabIndex?: number
  'aria-live'?: 'off' | 'polite' | 'assertive'
  'aria-selected'?: boolean
  'aria-checked'?: boolean
  'aria-current'?: 'page' | 'step' | boolean
  className?: string
  style?: CSSProperties
  ref?: Ref<HTMLElement>
  children?: ReactNode
}

/** The element under all buttons: a button, or a link where it has an address. */
export function Pressable({
  href,
  disabled = false,
  loading = false,
  role,
  title,
  tabIndex,
  'aria-live': live,
  'aria-selected': selected,
  'aria-checked': checked,
  'aria-current': current,
  onClick,
  ref,
  ...properties
}: PressableProps) {
  const shared = {
    ...properties,
    // A disabled one would lose the focus while it saves.
    isDisabled: disabled && !loading,
    // react-aria also names the elements of drawings here; ours are buttons and links.
    onClick: onClick as ButtonProps['onClick'],
    onClickCapture: loading ? stop : undefined,
  }
  // react-aria passes on only the attributes that it knows.
  const own = given({
    role,
    title,
    tabIndex,
    'aria-busy': loading,
    'aria-live': live,
    'aria-selected': selected,
    'aria-checked': checked,
    'aria-current': current,
  })

  if (href === undefined) {
    return (
      <Button
        {...shared}
        ref={ref as Ref<HTMLButtonElement>}
        isPending={loading}
        render={(button) => <button type="button" {...button} {...own} />}
      />
    )
  }
  return (
    <Link
      {...shared}
      ref={ref as Ref<HTMLAnchorElement>}
      href={href}
      render={(link) => ('href' in link ? <a {...link} {...own} /> : <span {...link} {...own} />)}
    />
  )
}

function stop(event: MouseEvent) {
  event.preventDefault()
  event.stopPropagation()
}

const given = <T extends object>(attributes: T): Partial<T> =>
  Object.fromEntries(Object.entries(attributes).filter(([, value]) => value !== undefined)) as Partial<T>
