import { ModalHeader } from '~/kit/overlays/dialog-parts'
import type { FinderProps } from '../drawer-props'

export default function ResourceFinder({ item }: FinderProps) {
  return <ModalHeader>{item && 'name' in item ? String(item.name) : ''}</ModalHeader>
}
