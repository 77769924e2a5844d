import { type ComponentProps, type ReactNode, type RefObject, useRef, useState } from 'react'
import { Tooltip as AriaTooltip, OverlayArrow, TooltipTrigger } from 'react-aria-components/Tooltip'
import { Focusable } from 'react-aria/Focusable'
import { useFocusable } from 'react-aria/useFocusable'
import { isOnControl } from '~/kit/layout/on-control'
import { cutOff } from '~/kit/styles/text.css'
import { placementOf } from './placement'
import * as styles from './tooltip.css'

interface TooltipProps {
  /** A few words. What people must know stands on the page: nothing hovers on a phone. */
  text: ReactNode
  side?: 'top' | 'bottom'
  maxWidth?: number
  /** Milliseconds until it shows under the pointer; with the keyboard it shows at once. */
  delay?: number
  /** A button or link. */
  children: ReactNode
}

/** <Tooltip text={t(…)}><IconButton … /></Tooltip> */
export const Tooltip = ({ text, side, maxWidth, delay = 300, children }: TooltipProps) => (
  <TooltipTrigger delay={delay} closeDelay={100}>
    {children}
    <Tip side={side} maxWidth={maxWidth}>
      {text}
    </Tip>
  </TooltipTrigger>
)

interface ExplainedProps {
  text: ReactNode
  /** One element that can have the focus, such as a row of a list. */
  children: ComponentProps<typeof Focusable>['children']
}

/** Says why something can't be pressed. A tap on it shows the words too, so that nobody on a phone has to guess. */
export function Explained({ text, children }: ExplainedProps) {
  const [isOpen, setIsOpen] = useState(false)
  return (
    <TooltipTrigger isOpen={isOpen} onOpenChange={setIsOpen} delay={300} closeDelay={100}>
      <span
        role="presentation"
        className={styles.aroundTrigger}
        onClick={(event) => !isOnControl(event) && setIsOpen(true)}
      >
        <Focusable>{children}</Focusable>
      </span>
      <Tip align="start">{text}</Tip>
    </TooltipTrigger>
  )
}

interface TextTooltipProps {
  /** The text itself unless given. */
  tooltipText?: ReactNode
  onlyShowOnOverflow?: boolean
  /** In place of a single line that ends with "…". */
  className?: string
  children: ReactNode
}

/** Text that shows in full under the pointer when it is cut off. */
export function TextTooltip({
  tooltipText,
  onlyShowOnOverflow = true,
  className = cutOff,
  children,
}: TextTooltipProps) {
  const text = useRef<HTMLSpanElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  return (
    <TooltipTrigger
      isOpen={isOpen}
      onOpenChange={(isOpen) => setIsOpen(isOpen && (!onlyShowOnOverflow || isCutOff(text.current)))}
      delay={300}
      closeDelay={200}
    >
      <HoveredText className={className} element={text}>
        {children}
      </HoveredText>
      <Tip>{tooltipText ?? children}</Tip>
    </TooltipTrigger>
  )
}

/** Hears what a TooltipTrigger says to its button, without becoming a stop for the Tab key. */
function HoveredText({ element, className, children }: HoveredTextProps) {
  const { focusableProps } = useFocusable({}, element)
  return (
    <span {...focusableProps} tabIndex={undefined} ref={element} className={`${styles.text} ${className}`}>
      {children}
    </span>
  )
}

interface HoveredTextProps {
  element: RefObject<HTMLSpanElement | null>
  className: string
  children: ReactNode
}

interface TipProps extends Pick<TooltipProps, 'side' | 'maxWidth'> {
  align?: 'start' | 'center'
  children: ReactNode
}

const Tip = ({ side = 'top', align = 'center', maxWidth, children }: TipProps) => (
  <AriaTooltip
    placement={placementOf(side, align)}
    offset={10}
    className={styles.tip}
    style={maxWidth === undefined ? {} : { maxWidth }}
  >
    <OverlayArrow className={styles.arrow} />
    {children}
  </AriaTooltip>
)

const isCutOff = (element: HTMLElement | null) =>
  element !== null && (element.scrollWidth > element.clientWidth || element.scrollHeight > element.clientHeight)
