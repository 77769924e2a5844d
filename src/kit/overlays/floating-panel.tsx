import { type ReactNode, type Ref, type RefObject, use, useEffect, useEffectEvent, useId, useState } from 'react'
import { OverlayTriggerStateContext } from 'react-aria-components/Dialog'
import { Popover, PopoverContext } from 'react-aria-components/Popover'
import { useSlottedContext } from 'react-aria-components/slots'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { useTranslations } from '~/kit/translations'
import { addLayer } from '~/platform/layers'
import { OverlayLayer } from './dialog-host'
import { DialogFrameContext } from './dialog-parts'
import { ErrorBoundary } from './error-boundary'
import * as styles from './floating-panel.css'
import { isMouseDown, onMouseRelease } from './mouse-button'
import { placementOf } from './placement'

export interface FloatingPanelProps {
  isOpen?: boolean
  /** The person wants it gone. Set `isOpen` to false. */
  onClose?(): void
  triggerRef?: RefObject<Element | null>
  /** Heads the sheet on a phone, where nobody sees what it belongs to: a name, or a picture and a name. */
  title?: ReactNode
  /** Its name for screen readers, when it has no title. */
  'aria-label'?: string
  side?: 'bottom' | 'top' | 'start' | 'end'
  align?: 'start' | 'center' | 'end'
  /** Pixels between trigger and panel. */
  gap?: number
  matchTriggerWidth?: boolean
  /** On a phone it is as wide as the screen, also when its trigger isn't. */
  fillsPhone?: boolean
  /**
   * For suggestions while people type: the field keeps the focus and the page stays alive. It stands beside the field
   * on a phone too, since a sheet would cover what is typed.
   */
  isNonModal?: boolean
  /** For the part that scrolls. */
  className?: string
  id?: string
  ref?: Ref<HTMLElement>
  children?: ReactNode
}

/**
 * The surface of everything that opens beside its trigger: menus, lists, calendars. Up to 667 px it rises from the
 * bottom instead.
 *
 *     <FloatingPanel isOpen={isOpen} onClose={close} triggerRef={button} title="Sort by">…</FloatingPanel>
 *
 * Inside react-aria's `Select`, `DatePicker`, `MenuTrigger` and the like it takes the place of their `Popover` and
 * learns the first three from them.
 */
export function FloatingPanel({ isOpen, onClose, isNonModal, ...panel }: FloatingPanelProps) {
  const trigger = use(OverlayTriggerStateContext)
  const given = useGivenPopover()
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const shown = {
    ...panel,
    isOpen: isOpen ?? trigger?.isOpen ?? false,
    onClose: onClose ?? trigger?.close ?? (() => {}),
  }
  const staysBeside = isDesk || (isNonModal ?? given?.isNonModal ?? false)
  return staysBeside ? <PanelBeside {...shown} isNonModal={isNonModal} /> : <PanelSheet {...shown} given={given} />
}

/** What the part of react-aria around it wants of its popover. */
const useGivenPopover = () => useSlottedContext(PopoverContext)

type ShownPanelProps = FloatingPanelProps & Required<Pick<FloatingPanelProps, 'isOpen' | 'onClose'>>

function PanelBeside({
  isOpen,
  onClose,
  triggerRef,
  title,
  'aria-label': label,
  side = 'bottom',
  align = 'start',
  gap = 8,
  matchTriggerWidth = false,
  fillsPhone = false,
  isNonModal,
  className = '',
  id,
  ref,
  children,
}: ShownPanelProps) {
  // For the phone's back button. A sheet is a layer by itself.
  const layerId = useId()
  const leave = useEffectEvent(onClose)
  useEffect(() => (isOpen ? addLayer(layerId, () => leave(), true) : undefined), [isOpen, layerId])
  return (
    <Popover
      ref={ref}
      isOpen={isOpen}
      onOpenChange={(isStillOpen) => {
        if (!isStillOpen) onClose()
      }}
      {...(triggerRef && { triggerRef })}
      {...(isNonModal !== undefined && { isNonModal })}
      aria-label={label ?? (typeof title === 'string' ? title : undefined)}
      placement={placementOf(side, align)}
      offset={gap}
      containerPadding={8}
      className={`${styles.popover} ${matchTriggerWidth ? styles.asWideAsTrigger : ''} ${fillsPhone ? styles.asWideAsPhone : ''}`}
    >
      <div
        id={id}
        dir={document.dir || undefined}
        className={`${styles.popoverContent} ${className}`}
        // The field keeps the focus, also while someone drags the scroll bar.
        onMouseDown={isNonModal ? (event) => event.preventDefault() : undefined}
      >
        <ErrorBoundary Fallback={BrokenPanel}>{children}</ErrorBoundary>
      </div>
    </Popover>
  )
}

interface SheetProps extends ShownPanelProps {
  given: ReturnType<typeof useGivenPopover>
}

function PanelSheet({ isOpen, onClose, title, 'aria-label': label, className, id, ref, given, children }: SheetProps) {
  const contents = (
    <PopoverContext value={null}>
      {title && <PanelTitle>{title}</PanelTitle>}
      <SheetContent id={id} className={className}>
        {children}
      </SheetContent>
    </PopoverContext>
  )
  return (
    <>
      <OverlayLayer
        ref={ref}
        isOpen={isOpen}
        onLeave={onClose}
        shape="sheet"
        aria-label={title ? undefined : label}
        aria-labelledby={title || label ? undefined : given?.['aria-labelledby']}
      >
        {/* What a Select tells its own button and label isn't meant for those in the panel. */}
        {(given?.clearContexts ?? []).reduce(
          (inner, Context) => (
            <Context value={null}>{inner}</Context>
          ),
          contents,
        )}
      </OverlayLayer>
      {/* A Select finds its options by drawing them once out of sight; there, a closed Popover draws its children. */}
      <Popover isOpen={false}>{children}</Popover>
    </>
  )
}

/**
 * A mouse opens menus and lists when its button goes down. What has risen below it mustn't take the release for a choice.
 */
function SheetContent({ id, className = '', children }: Pick<FloatingPanelProps, 'id' | 'className' | 'children'>) {
  const [isAwake, setIsAwake] = useState(!isMouseDown())
  useEffect(() => (isAwake ? undefined : onMouseRelease(() => setIsAwake(true))), [isAwake])
  return (
    <div id={id} className={`${styles.sheetContent} ${className}`} style={isAwake ? {} : { pointerEvents: 'none' }}>
      {children}
    </div>
  )
}

function PanelTitle({ children }: { children: ReactNode }) {
  return (
    <h2 id={use(DialogFrameContext)?.titleId} className={styles.sheetTitle}>
      {children}
    </h2>
  )
}

const BrokenPanel = () => <p className={styles.broken}>{useTranslations().translate('This can’t be shown')}</p>
