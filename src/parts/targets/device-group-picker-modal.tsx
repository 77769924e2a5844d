/*
 * Lets people pick one display group from the tree of a location. The choice stays in the dialog's
 * own state until they apply it, so cancelling leaves the model as it was. The dialog closes
 * without a result: whoever opened it finds the choice in the model.
 */
import { Layers } from 'lucide-react'
import { useState } from 'react'
import type { DeviceGroup } from '~/data/devices/device'
import { networkService } from '~/data/locations/network-service'
import { describeTarget } from '~/data/targets/labels'
import { Button } from '~/kit/buttons/button'
import { InlineMarkup } from '~/kit/feedback/inline-markup'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { notLoaded } from '~/parts/locations/network-tree-store'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

/** The device groups of a location, to choose one. */
export default function DeviceGroupPickerModal({ resolve, close, dismiss }: DialogProps<'dvcDeviceGroupPickerModal'>) {
  const { model } = resolve
  // Starts with the current group or, without one, with an empty object. That has no id, which
  // keeps the Apply button disabled.
  const [chosen, setChosen] = useState(model.selectedItem ?? {})
  const apply = () => {
    const { id, name } = chosen
    // With a group chosen earlier, that record itself gets the new id and name; otherwise the
    // model gets a new one. Either way only these two fields are taken from the tree's group.
    if (model.selectedItem) change(model.selectedItem, { id, name })
    else change(model, { selectedItem: { id, name } })
    // Comes after the change, so that the model already holds the choice when the caller goes on.
    close()
  }
  return (
    <>
      <ModalHeader>{t('DEVICES.PICKER.CHOOSE_GROUP', 'Choose a display group')}</ModalHeader>
      <ModalBody isTall>
        <DeviceGroups networkId={model.networkId} selectedId={chosen.id} onSelect={setChosen} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!chosen.id} onClick={apply}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}

interface GroupsProps {
  networkId: string | undefined
  selectedId: string | undefined
  onSelect: (group: DeviceGroup) => void
}

/**
 * Loads the groups and shows one of four things: a placeholder, a failure with a way to try again,
 * a note that there are none, or the tree.
 */
function DeviceGroups({ networkId, selectedId, onSelect }: GroupsProps) {
  const { result: groups, hasFailed, reload } = useLoaded(() => readGroups(networkId))
  // Without a result it is either still loading or has failed. An empty list is a result and
  // passes on to the next check.
  if (!groups) {
    return hasFailed ? <LoadFailure text={<InlineMarkup text={notLoaded()} />} onTryAgain={reload} /> : <TreeSkeleton />
  }
  if (groups.length === 0)
    return <EmptyState text={t('DEVICES.LABELS.NO_GROUPS', 'There are no display groups at this location yet.')} />
  // Each group carries its own subgroups, and all levels start open, so a nested group can be seen
  // without unfolding its parents.
  return (
    <Tree
      aria-label={t('DEVICES.LABELS.GROUPS', 'Display groups')}
      nodes={groups}
      childrenOf={({ deviceGroups }) => deviceGroups}
      openLevels={Infinity}
      selectedId={selectedId}
      onSelect={onSelect}
      iconOf={() => Layers}
      hintOf={describeTarget}
    />
  )
}

/** Nested in each other. */
const readGroups = (networkId: string | undefined) =>
  networkService
    .getDeviceGroups(networkId, { maxResults: -1, filters: [{ key: 'flatten', value: false }] })
    .map(({ items }) => items)
