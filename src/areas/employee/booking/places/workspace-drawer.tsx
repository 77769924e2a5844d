import { ModalHeader } from '~/kit/overlays/dialog-parts'
import type { PlaceDrawerProps } from '../drawer-props'

export default function WorkspaceDrawer({ item }: PlaceDrawerProps) {
  return <ModalHeader>{item && 'name' in item ? String(item.name) : ''}</ModalHeader>
}
