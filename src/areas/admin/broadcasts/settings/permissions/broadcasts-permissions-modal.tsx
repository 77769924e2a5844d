import { GrantForm } from '~/parts/grants/grant-form'
import type { DialogProps } from '~/platform/dialogs'
import { getBroadcastGrants } from './broadcast-grants'

/** Lets somebody send broadcasts at a location, or changes to whom. */
export default function BroadcastsPermissionsModal({ resolve, ...dialog }: DialogProps<'broadcastsPermissionsModal'>) {
  const { item, location } = resolve
  return <GrantForm {...dialog} kind={getBroadcastGrants()} grant={item} locationId={location?.id} />
}
