import { ModalHeader } from '~/kit/overlays/dialog-parts'
import type { BookingDrawerProps } from '../drawer-props'

export default function BookingDrawer({ item }: BookingDrawerProps) {
  return <ModalHeader>{item && 'name' in item ? String(item.name) : ''}</ModalHeader>
}
