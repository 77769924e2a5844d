import type { KeyboardEvent, MouseEvent, PointerEvent } from 'react'

/**
 * Has fingers and keys before the plan does. Where the pointer is, it asks the stage. It takes one finger at most: the
 * second one always moves the plan.
 */
export interface PlanTool {
  /** Whether it takes the finger that has just come down, once that moves. Otherwise the finger moves the plan. */
  grasp: (event: PointerEvent) => boolean
  drag: () => void
  /** The finger was lifted after it had moved. */
  release: () => void
  /** A second finger came down: what the first has begun is void. */
  drop: () => void
  /** The mouse moves without being pressed. */
  hover?: () => void
  /** Whether a tap was meant for it, and not for what lies there. */
  tap?: (event: MouseEvent) => boolean
  /** Whether a key was meant for it, pressed while the plan has the keyboard. */
  press?: (event: KeyboardEvent) => boolean
}
