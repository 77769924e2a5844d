import {
  type ButtonHTMLAttributes,
  Children,
  type HTMLAttributes,
  type InputHTMLAttributes,
  isValidElement,
} from 'react'
import type { ReactNode, Ref } from 'react'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { colors } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { box } from './field.css'
import { FieldFrame, type FieldTexts, useFieldId } from './field-frame'
import * as styles from './input.css'

export interface InputProps extends FieldTexts, Omit<InputHTMLAttributes<HTMLInputElement>, 'value'> {
  /** Must be given together with `charCount`. */
  value?: string
  /** The field takes at most so many characters and counts down below. */
  charCount?: number
  /** Where the field ends, if not at `charCount`. */
  maxLength?: number
  dataTest?: string
  /** Of the element around <input> and icons. */
  className?: string
  /** The <input>. */
  ref?: Ref<HTMLInputElement>
  /** `InputIcon` and `InputActionButton`. */
  children?: ReactNode
}

/**
 * A line of text. `onChange` and everything else that isn't named here goes to the <input>.
 *
 *     <Input label={t(…)} value={name} onChange={(event) => setName(event.target.value)} charCount={40}>
 *       <InputIcon orientation="left" icon={User} />
 *     </Input>
 */
export function Input({
  type = 'text',
  placeholder,
  value,
  label,
  labelRequired,
  helper,
  hint,
  error,
  charCount,
  maxLength = charCount,
  id,
  dataTest,
  className = '',
  children,
  ...attributes
}: InputProps) {
  const { translate } = useTranslations()
  const frame = { label, labelRequired, helper, hint, error, disabled: attributes.disabled }
  const sides = Children.toArray(children).map(sideOf)
  const room = [sides.includes('start') && styles.withIconAtStart, sides.includes('end') && styles.withIconAtEnd]

  return (
    <FieldFrame {...frame} id={useFieldId(id, 'input')} counter={charactersLeft(charCount, value)}>
      {(names) => (
        // Its icons stand where the text leaves room for them.
        <div className={`${styles.wrapper} ${className}`} dir={attributes.dir}>
          <input
            {...names}
            aria-invalid={Boolean(error) || undefined}
            data-test={dataTest}
            dir={addressTypes.has(type) && sides.length === 0 ? 'ltr' : undefined}
            {...attributes}
            {...{ type, value, maxLength }}
            placeholder={placeholder ?? translate('Type here...')}
            className={[box, styles.input, ...room].filter(Boolean).join(' ')}
          />
          {children}
        </div>
      )}
    </FieldFrame>
  )
}

/** These read from the left in every language. */
const addressTypes = new Set<string>(['url', 'email'])

type Orientation = 'left' | 'right'

interface InputIconProps extends HTMLAttributes<HTMLSpanElement> {
  /** "left" is where the text begins, also where people read from the right. */
  orientation?: Orientation
  isFilled?: boolean
  icon: IconShape
  ref?: Ref<HTMLSpanElement>
}

/** Decorates an `Input`. */
export function InputIcon({
  orientation,
  isFilled = true,
  icon,
  className = '',
  children,
  ...attributes
}: InputIconProps) {
  return (
    <span {...attributes} className={`${styles.icon} ${sideClass(orientation)} ${className}`}>
      <Icon path={icon} size={20} strokeColor={strokeOf(isFilled)} />
      {children}
    </span>
  )
}

interface InputActionButtonProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  orientation?: Orientation
  isFilled?: boolean
  icon: IconShape
  iconSize?: number
}

/** A small button inside an `Input`, for example to clear it. It needs an `aria-label`. */
export function InputActionButton({
  orientation,
  isFilled = true,
  icon,
  iconSize = 20,
  className = '',
  ...attributes
}: InputActionButtonProps) {
  return (
    <button type="button" {...attributes} className={`${styles.action} ${sideClass(orientation)} ${className}`}>
      <Icon path={icon} size={iconSize} strokeColor={strokeOf(isFilled)} />
    </button>
  )
}

/** Nothing when there is no budget. */
export const charactersLeft = (charCount: number | undefined, value = ''): number | undefined =>
  charCount === undefined ? undefined : charCount - value.length

const strokeOf = (isFilled: boolean) => (isFilled ? colors.neutral900 : colors.neutral500)
const sideClass = (orientation?: Orientation) => (orientation === 'left' ? styles.atStart : styles.atEnd)

function sideOf(child: ReactNode): 'start' | 'end' | undefined {
  if (!isValidElement<{ orientation?: Orientation }>(child)) return undefined
  return child.props.orientation === 'left' ? 'start' : 'end'
}
