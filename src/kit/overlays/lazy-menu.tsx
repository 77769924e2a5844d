import { type ComponentProps, type ReactNode, type Ref, useRef } from 'react'
import type { Menu } from './menu'
import { loadMenu, useOpening } from './use-opening'

/** What the button takes over. */
interface TriggerProps {
  ref: Ref<HTMLElement>
  'aria-haspopup': 'menu'
  'aria-expanded': boolean
  onClick(): void
}

interface Props extends Pick<ComponentProps<typeof Menu>, 'items' | 'onAction' | 'title' | 'side' | 'align'> {
  renderButton(properties: TriggerProps): ReactNode
}

/**
 * A menu whose code loads when somebody first opens it, for buttons of which a page has many:
 *
 *     <LazyMenu items={…} onAction={act} renderButton={(trigger) => <IconButton {...trigger} icon={Ellipsis} … />} />
 */
export function LazyMenu({ renderButton, onAction, ...menu }: Props) {
  const button = useRef<HTMLElement>(null)
  const { Opened, isOpen, open, setIsOpen } = useOpening(loadMenu)
  const act = (value: string) => {
    setIsOpen(false)
    onAction(value)
  }
  return (
    <>
      {renderButton({ ref: button, 'aria-haspopup': 'menu', 'aria-expanded': isOpen, onClick: () => void open() })}
      {Opened && <Opened {...menu} triggerRef={button} isOpen={isOpen} onOpenChange={setIsOpen} onAction={act} />}
    </>
  )
}
