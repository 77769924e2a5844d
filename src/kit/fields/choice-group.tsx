import {
  type ButtonHTMLAttributes,
  Children,
  type KeyboardEvent,
  type ReactNode,
  createContext,
  isValidElement,
  use,
} from 'react'
import { keyNames } from '~/kit/layout/key-names'
import * as styles from './choice-group.css'

type Orientation = 'vertical' | 'horizontal'
type Size = keyof typeof styles.size

interface ChoiceContext {
  size: Size
  orientation: Orientation
  value?: string
  updateValue: (id: string) => void
}

interface GroupProps {
  /** The id of the chosen `Choice`. */
  value?: string
  orientation?: Orientation
  size?: Size
  onValueChange: (id: string) => void
  className?: string
  'aria-label'?: string
  'aria-labelledby'?: string
  /** `Choice` items. */
  children?: ReactNode
}

/**
 * One choice among buttons, which may hold pictures and several lines. The arrow keys choose.
 *
 *     <ChoiceGroup value={layout} onValueChange={setLayout} orientation="horizontal" aria-label={t(…)}>
 *       <Choice id="list">…</Choice>
 *       <Choice id="tiles">…</Choice>
 *     </ChoiceGroup>
 */
export function ChoiceGroup({
  value,
  orientation = 'vertical',
  size = 'default',
  onValueChange,
  className = '',
  children,
  ...labels
}: GroupProps) {
  const ids = Children.toArray(children).flatMap((child) =>
    isValidElement<ChoiceProps>(child) && !child.props.disabled ? [child.props.id] : [],
  )
  const position = value === undefined ? -1 : ids.indexOf(value)

  const chooseByKey = (event: KeyboardEvent<HTMLElement>) => {
    const step = stepByKey(event.key, orientation)
    if (step === 0) return
    event.preventDefault()
    const next = ids[position + step]
    if (next === undefined) return
    onValueChange(next)
    // Only a key moves the focus: a choice that is merely drawn must not take it from another field.
    event.currentTarget.querySelectorAll<HTMLElement>('[role=radio]:not(:disabled)')[position + step]?.focus()
  }

  return (
    <ChoiceGroupContext value={{ size, orientation, value, updateValue: onValueChange }}>
      <TabStopContext value={position === -1 ? ids[0] : value}>
        <div
          role="group"
          {...labels}
          className={`${styles.group} ${styles.groupDirection[orientation]} ${className}`}
          onKeyDown={chooseByKey}
        >
          {children}
        </div>
      </TabStopContext>
    </ChoiceGroupContext>
  )
}

interface ChoiceProps extends ButtonHTMLAttributes<HTMLButtonElement> {
  id: string
}

export function Choice({ id, className = '', onClick, ...attributes }: ChoiceProps) {
  const { size, orientation, value, updateValue } = useChoiceGroup()
  const tabStop = use(TabStopContext)
  return (
    <button
      {...attributes}
      onClick={(event) => {
        onClick?.(event)
        updateValue(id)
      }}
      type="button"
      role="radio"
      aria-checked={value === id}
      tabIndex={tabStop === id ? 0 : -1}
      className={`${styles.choice} ${styles.size[size]} ${styles.choiceDirection[orientation]} ${className}`}
    />
  )
}

export function useChoiceGroup(): ChoiceContext {
  const group = use(ChoiceGroupContext)
  if (!group) throw new Error('Choice components cannot be rendered outside the ChoiceGroup component')
  return group
}

const ChoiceGroupContext = createContext<ChoiceContext | undefined>(undefined)
/** The id of the only item that Tab reaches: the chosen one, or else the first. */
const TabStopContext = createContext<string | undefined>(undefined)

/** 1 to the next item, -1 to the one before, 0 for other keys. */
export function stepByKey(key: string, orientation: Orientation): number {
  if (orientation === 'vertical') return key === keyNames.down ? 1 : key === keyNames.up ? -1 : 0
  const toTheRight = document.dir === 'rtl' ? -1 : 1
  return key === keyNames.right ? toTheRight : key === keyNames.left ? -toTheRight : 0
}
