import { modalHelper } from '~/data/dialogs/modal-helper'
import type { PickedDevice } from '~/parts/targets/dialogs'

/** Other displays, to give them what this one has. None when people change their mind. */
export async function chooseDisplays(title: string): Promise<string[]> {
  const selectedItems: PickedDevice[] = []
  try {
    await modalHelper.openDevicePicker({ selectedItems, options: { title, type: 'device', includeSubnetworks: true } })
  } catch {
    return []
  }
  return selectedItems.map(({ id }) => id)
}
