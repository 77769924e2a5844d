import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ChannelManifest, ImportRequest } from '~/data/channels/channel-import'
import { channelGroupService } from '~/data/channels/channel-group-service'
import type { LibraryTreeNode } from '~/data/library/library-tree'
import type { Tag } from '~/kit/fields/tags'
import { TagInput } from '~/kit/fields/tag-input'
import { FieldFrame } from '~/kit/fields/field-frame'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { ClmLibraryTree } from '~/parts/library/tree/library-tree'
import { useLibraryTree } from '~/parts/library/tree/use-library-tree'
import { DTOType } from '~/platform/enums/dto-type'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { ExportedList } from './exported-list'
import * as styles from './transfer.css'

/** Where imported channels go. What isn't chosen yet is missing. */
export type ImportDetails = Omit<ImportRequest, 'importLink'> & { importUrl?: string }

interface Props {
  /** Missing when they come from a file. */
  manifest?: ChannelManifest
  details: ImportDetails
  onChange(changes: Partial<ImportDetails>): void
}

/** Only live channels bring none, and so need no place for them. A file may have anything in it. */
export const bringsContents = (manifest: ChannelManifest | undefined): boolean =>
  !manifest?.channels.length || manifest.channels.some(({ type }) => type !== 'Live')

/** Asks where imported channels and their contents will lie, and which groups they join. */
export function RazChannelImportForm({ manifest, details, onChange }: Props) {
  const channels = manifest?.channels ?? []
  const hideChannelGroup = channels.some(({ type }) => type === 'Group')
  return (
    <>
      {channels.length > 0 && <ExportedList entries={channels} />}
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        network={details.networkId ? { id: details.networkId } : undefined}
        onLoad={({ network }) => network?.id && !details.networkId && onChange({ networkId: String(network.id) })}
        onChange={({ network }) => {
          const networkId = String(network?.id ?? '')
          if (networkId !== details.networkId) onChange({ networkId, channelGroupIds: [] })
        }}
      />
      {bringsContents(manifest) && (
        <FieldFrame label={t('CHANNELS.LABELS.IMPORT_FOLDER', 'Folder for what they show')} isGroup>
          {(names) => (
            <div {...names} role="group" className={styles.folders}>
              <FolderChoice details={details} onChange={onChange} />
            </div>
          )}
        </FieldFrame>
      )}
      {!hideChannelGroup && details.networkId && (
        <ChannelGroupsField
          // Groups belong to their location.
          key={details.networkId}
          networkId={details.networkId}
          onChange={(channelGroupIds) => onChange({ channelGroupIds })}
        />
      )}
    </>
  )
}

const FolderChoice = observer(function FolderChoice({ details, onChange }: Omit<Props, 'manifest'>) {
  const store = useLibraryTree()
  const { libraryId, folderId } = details
  const choose = (node: LibraryTreeNode) => {
    if (permissionHelper.canWrite(node.permission)) onChange(toPlace(node))
  }
  const first = store.tree.loaded?.libraries.find(({ permission }) => permissionHelper.canWrite(permission))
  const begin = useEffectEvent(() => first && !libraryId && choose(first))
  useEffect(() => void begin(), [first])
  const selectedId = folderId && folderId !== RAZEnums.Guid.Empty ? folderId : libraryId
  return <ClmLibraryTree store={store} selectedId={selectedId} onNodeSelected={choose} options={{ hideRecent: true }} />
})

const toPlace = ({ id, libraryId, _dtoType }: LibraryTreeNode) => ({
  libraryId,
  folderId: _dtoType === DTOType.ContentLibrary.Folder ? id : RAZEnums.Guid.Empty,
})

interface GroupsProps {
  networkId: string
  onChange(ids: string[]): void
}

function ChannelGroupsField({ networkId, onChange }: GroupsProps) {
  const [groups, setGroups] = useState<Tag[]>([])
  return (
    <TagInput
      label={t('CHANNELS.LABELS.JOIN_GROUPS', 'Channel groups that they join')}
      placeholder={t('CHANNELS.LABELS.GROUP_NAME', 'Name of a group')}
      suggestsAtOnce
      tags={groups}
      retrieveItemsAsync={(keywords, { start, limit }) => {
        const filters = [{ key: 'networkid', value: networkId }]
        return channelGroupService.getChannelGroups({ keywords, start, limit, sortBy: 'name', filters })
      }}
      onChange={(chosen) => {
        setGroups(chosen)
        onChange([...new Set(chosen.flatMap(({ id }) => id ?? []))])
      }}
    />
  )
}
