import { X } from 'lucide-react'
import { type ReactNode, createContext, use, useLayoutEffect, useRef } from 'react'
import { IconButton } from '~/kit/buttons/icon-button'
import { MainButtonContext } from '~/kit/buttons/main-button'
import { useUnsettledFields } from '~/kit/fields/saved-together'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { useTranslations } from '~/kit/translations'
import type { WayOut } from '~/platform/dialogs'
import * as styles from './dialog-parts.css'

interface HeaderProps {
  /** The title. It names the dialog for screen readers too. */
  children: ReactNode
  subtitle?: ReactNode
  /** Shows what it is about, before the title. */
  picture?: ReactNode
  alignment?: 'left' | 'center'
  headingTag?: 'h1' | 'h2' | 'h3' | 'h4'
  /** A question with two answers needs none. */
  showCloseButton?: boolean
}

/**
 * What every dialog and drawer is made of:
 *
 *     <ModalHeader>Rename the playlist</ModalHeader>
 *     <ModalBody>…</ModalBody>
 *     <ModalFooter>
 *       <Button category="blind" onClick={() => dismiss('cancel')}>Cancel</Button>
 *       <Button onClick={save}>Rename</Button>
 *     </ModalFooter>
 *
 * A dialog is a form: Enter in a field presses the primary button of the footer. One that
 * sends something to many people says `type="button"`, and is only pressed on purpose.
 */
export function ModalHeader({
  children,
  subtitle,
  picture,
  alignment = 'left',
  headingTag: Heading = 'h2',
  showCloseButton,
}: HeaderProps) {
  const { titleId, hasCloseButton } = useFrame()
  return (
    <header className={`${styles.header} ${alignment === 'center' ? styles.centered : ''}`}>
      {picture}
      <div className={styles.heading}>
        <Heading id={titleId} className={styles.title}>
          {children}
        </Heading>
        {subtitle !== undefined && <p className={styles.subtitle}>{subtitle}</p>}
      </div>
      {(showCloseButton ?? hasCloseButton) && <CloseButton className={styles.closeButton} />}
    </header>
  )
}

interface BodyProps {
  /** Always as high, so that nothing moves while people search in it. */
  isTall?: boolean
  /** People watch or change it also while the main button is at work. */
  isLive?: boolean
  className?: string
  children?: ReactNode
}

/** Scrolls when it is too long. While the footer's main button saves, nothing can be typed in it: it would be lost. */
export function ModalBody({ isTall = false, isLive = false, className = '', children }: BodyProps) {
  const isHeld = Boolean(use(DialogFrameContext)?.isAtWork) && !isLive
  const body = useKeptFocus(isHeld)
  return (
    <div ref={body} inert={isHeld} className={`${styles.body} ${isTall ? styles.tallBody : ''} ${className}`}>
      {children}
    </div>
  )
}

/** Whoever pressed Enter in a field is there again after a save that failed. */
function useKeptFocus(isHeld: boolean) {
  const body = useRef<HTMLDivElement>(null)
  const left = useRef<HTMLElement>(undefined)
  useLayoutEffect(() => letKeyboardScroll(body.current), [])
  useLayoutEffect(() => {
    const dialog = body.current?.closest<HTMLElement>('[role=dialog]')
    const { activeElement } = document
    if (isHeld && activeElement instanceof HTMLElement && body.current?.contains(activeElement)) {
      left.current = activeElement
      dialog?.focus({ preventScroll: true })
    } else if (!isHeld) {
      if (activeElement === dialog) left.current?.focus({ preventScroll: true })
      left.current = undefined
    }
  }, [isHeld])
  return body
}

interface FooterProps {
  alignment?: keyof typeof styles.alignment
  /** The buttons share the width on a desk too, as they do on a phone. */
  growButtons?: boolean
  children: ReactNode
}

/** Stays in sight below the body. */
export function ModalFooter({ alignment = 'end', growButtons = false, children }: FooterProps) {
  const { isForm, onWork } = use(DialogFrameContext) ?? {}
  const { onceSettled } = useUnsettledFields()
  const mainButtons = { type: isForm ? ('submit' as const) : undefined, onWork, onceSettled }
  return (
    <footer className={`${styles.footer} ${styles.alignment[alignment]} ${growButtons ? styles.growingButtons : ''}`}>
      <MainButtonContext value={mainButtons}>{children}</MainButtonContext>
    </footer>
  )
}

/** Leaves the dialog around it. */
export function CloseButton({
  category = 'iconNeutral',
  className,
}: {
  category?: 'iconNeutral' | 'blind' | 'overlay'
  className?: string
}) {
  const { translate } = useTranslations()
  const { leave } = useFrame()
  return (
    <IconButton
      icon={X}
      category={category}
      size="small"
      className={className}
      iconA11yMessage={translate('Close')}
      onClick={() => leave?.('cancel')}
    />
  )
}

/** What the layer around a dialog's parts tells them. */
export interface DialogFrame {
  titleId: string
  hasCloseButton: boolean
  /** Enter saves. Drawers and sheets leave it to their fields. */
  isForm?: boolean
  /** Whether the main button saves. */
  isAtWork?: boolean
  onWork?(isAtWork: boolean): void
  leave?(way: WayOut): unknown
}

export const DialogFrameContext = createContext<DialogFrame | undefined>(undefined)

export function useFrame(): DialogFrame {
  const frame = use(DialogFrameContext)
  if (!frame) throw new Error('The parts of a dialog belong into a Modal, a Drawer or a dialog of modalService')
  return frame
}
