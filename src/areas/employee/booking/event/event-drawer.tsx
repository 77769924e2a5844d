import { ModalHeader } from '~/kit/overlays/dialog-parts'
import type { EventDrawerProps } from '../drawer-props'

export default function EventDrawer({ item }: EventDrawerProps) {
  return <ModalHeader>{item && 'name' in item ? String(item.name) : ''}</ModalHeader>
}
