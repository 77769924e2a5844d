import { observer } from 'mobx-react-lite'
import {
  type CSSProperties,
  type FormEvent,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type Ref,
  Suspense,
  useEffect,
  useEffectEvent,
  useId,
  useMemo,
  useRef,
  useState,
} from 'react'
import { Dialog, type DialogProps, OverlayTriggerStateContext } from 'react-aria-components/Dialog'
import { Modal, ModalOverlay } from 'react-aria-components/Modal'
import { SavedTogether } from '~/kit/fields/saved-together'
import { type OpenDialog, type WayOut, openDialogs } from '~/platform/dialogs'
import { addLayer, leaveTopLayer, markAsDrawn, mayAppear } from '~/platform/layers'
import * as styles from './dialog-host.css'
import { BrokenDialog, DialogFailure, DialogSkeleton } from './dialog-loading'
import { DialogFrameContext } from './dialog-parts'
import { ErrorBoundary } from './error-boundary'
import { usePullDown } from './use-pull-down'
import { useRegisteredComponent } from './use-registered-component'

/** Draws the dialogs and drawers that `modalService` has opened. */
export default observer(function DialogHost() {
  const open = openDialogs.slice()
  // One that was closed stays until it has moved out of sight.
  const [drawn, setDrawn] = useState<readonly OpenDialog[]>([])
  const added = open.filter((dialog) => !drawn.includes(dialog))
  if (added.length > 0) setDrawn([...drawn, ...added])

  return drawn.map((dialog) => (
    <DialogWindow
      key={dialog.id}
      dialog={dialog}
      isOpen={open.includes(dialog)}
      onGone={() => setDrawn((drawn) => drawn.filter((one) => openDialogs.includes(one)))}
    />
  ))
})

function DialogWindow({ dialog, isOpen, onGone }: { dialog: OpenDialog; isOpen: boolean; onGone(): void }) {
  const { size, windowClass, backdrop, kind } = dialog.request
  const { Component, hasFailed = false, isLate = false, tryAgain } = useRegisteredComponent(dialog.load)
  return (
    <OverlayLayer
      isOpen={isOpen && (Component !== undefined || hasFailed || isLate)}
      onLeave={dialog.props.dismiss}
      onGone={onGone}
      shape={kind}
      size={size}
      backdrop={backdrop}
      className={windowClass}
    >
      {hasFailed && <DialogFailure onTryAgain={tryAgain} />}
      <Suspense fallback={<DialogSkeleton />}>{Component && <Component {...dialog.props} />}</Suspense>
      {!Component && !hasFailed && <DialogSkeleton />}
    </OverlayLayer>
  )
}

export interface OverlayLayerProps extends Omit<DialogProps, 'children' | 'className' | 'style' | 'render' | 'slot'> {
  isOpen: boolean
  /** The person wants it gone, in this way. It stays until `isOpen` is false. */
  onLeave?(way: WayOut): unknown
  /** It has moved out of sight. */
  onGone?(): void
  /** Where it stands from 668 px: in the middle, at the side, or at the lower edge. */
  shape?: keyof typeof styles.shape
  /** "sm", "md", "lg", "full", or a class that sets `--width`. */
  size?: string
  width?: number
  /** What lies behind it: false for nothing, "static" for a veil that takes no taps. */
  backdrop?: boolean | 'static' | 'blurred'
  hasCloseButton?: boolean
  hasGrip?: boolean
  className?: string
  ref?: Ref<HTMLElement>
  children?: ReactNode
}

/**
 * The one machinery under every dialog, drawer and sheet: it stacks them, holds the focus, keeps the page from
 * scrolling, and tells only the top one when the person wants out. A `ModalHeader` in it gives it its name; without
 * one it needs an `aria-label`.
 */
export const OverlayLayer = observer(function OverlayLayer({
  isOpen,
  onLeave,
  onGone,
  shape = 'dialog',
  size = '',
  width,
  backdrop = true,
  hasCloseButton = true,
  hasGrip = shape !== 'dialog',
  className = '',
  children,
  ...dialog
}: OverlayLayerProps) {
  const titleId = useId()
  const isDrawn = useTurn(titleId, isOpen, onLeave)
  const surface = useRef<HTMLDivElement>(null)
  const pullDown = usePullDown(surface, () => onLeave?.('cancel'))
  const isForm = shape === 'dialog'
  const [isAtWork, setIsAtWork] = useState(false)
  const frame = useMemo(
    () => ({ titleId, hasCloseButton, isForm, isAtWork, onWork: setIsAtWork, leave: onLeave }),
    [titleId, hasCloseButton, isForm, isAtWork, onLeave],
  )
  const Frame = isForm ? 'form' : 'div'

  const leaveOnEscape = (event: KeyboardEvent) => {
    // From a menu above, events bubble through React's tree, not the page's.
    const isOurs = event.target instanceof Node && event.currentTarget.contains(event.target)
    if (!onLeave || event.key !== 'Escape' || !isOurs || event.nativeEvent.isComposing) return
    event.stopPropagation()
    onLeave('escape key press')
  }

  const veil = [styles.veil, styles.place[shape], backdrop === 'blurred' && styles.blurred, !backdrop && styles.noVeil]
  const look = [
    styles.shape[shape],
    isNamedSize(size) ? styles.size[size] : size,
    coveringSizes.includes(size) && styles.full,
    size === 'sharebox' && styles.fullOnPhone,
    shape === 'sheet' && !hasGrip && styles.withoutGrip,
    className,
  ]
  return (
    <ModalOverlay
      isOpen={isDrawn}
      onOpenChange={(isOpen) => {
        if (!isOpen) onLeave?.('backdrop click')
      }}
      isDismissable={backdrop === true || backdrop === 'blurred'}
      isKeyboardDismissDisabled
      // The second tap of two hits the layer above, which is on its way out.
      shouldCloseOnInteractOutside={(element) => !element.closest('[data-exiting]')}
      className={classNames(veil)}
    >
      <Modal
        ref={surface}
        className={classNames(look)}
        style={width === undefined ? {} : ({ '--width': `${width}px` } as CSSProperties)}
      >
        <Frame className={styles.keyCatcher} onKeyDown={leaveOnEscape} {...(isForm && formProps)}>
          {hasGrip && <div aria-hidden className={styles.grip} {...pullDown} />}
          <Dialog
            {...dialog}
            aria-labelledby={dialog['aria-labelledby'] ?? (dialog['aria-label'] === undefined ? titleId : undefined)}
            className={styles.content}
          >
            {/* A Select in here is closed, whatever the layer around it is. */}
            <OverlayTriggerStateContext value={null}>
              <DialogFrameContext value={frame}>
                <SavedTogether>
                  <ErrorBoundary Fallback={BrokenDialog}>{children}</ErrorBoundary>
                </SavedTogether>
              </DialogFrameContext>
            </OverlayTriggerStateContext>
          </Dialog>
        </Frame>
        <Presence onGone={onGone} />
      </Modal>
    </ModalOverlay>
  )
})

/** Enter presses the main button, which is all that the browser does here: it checks nothing and sends nothing. */
const formProps = {
  noValidate: true,
  autoComplete: 'off',
  onSubmit: (event: FormEvent) => event.preventDefault(),
  // By the time that it would send the form, the dialog may be gone, and it would complain.
  onClickCapture({ nativeEvent, target, currentTarget }: MouseEvent<HTMLElement>) {
    const button = target instanceof Element && target.closest('button')
    if (button && button.type === 'submit' && button.form === currentTarget) nativeEvent.preventDefault()
  },
}

// A button that had the focus may be gone after a click, and then nothing inside the layer hears the key.
document.addEventListener('keydown', ({ key, target }) => {
  if (key === 'Escape' && target === document.body) leaveTopLayer('escape key press')
})

/**
 * Whether an open layer may appear. react-aria makes everything else in the page dead when a modal appears: of two at
 * once the upper one would be dead too, so each waits for the one below.
 */
function useTurn(id: string, isOpen: boolean, onLeave?: (way: WayOut) => unknown): boolean {
  const leave = useEffectEvent((way: WayOut) => onLeave?.(way))
  useEffect(() => (isOpen ? addLayer(id, (way) => leave(way)) : undefined), [id, isOpen])

  const isDrawn = isOpen && mayAppear(id)
  useEffect(() => {
    if (isDrawn) markAsDrawn(id)
  }, [id, isDrawn])
  return isDrawn
}

function Presence({ onGone }: { onGone?(): void }) {
  const tell = useEffectEvent(() => onGone?.())
  useEffect(() => () => tell(), [])
  return null
}

const classNames = (names: (string | false)[]) => names.filter(Boolean).join(' ')

const coveringSizes = [
  'full',
  'homepage-editor',
  'edit-community',
  'reservation-edit-resource-floorplan',
  'reservation-places-map-view',
  'plugin-full',
]

const isNamedSize = (size: string): size is keyof typeof styles.size => Object.hasOwn(styles.size, size)
