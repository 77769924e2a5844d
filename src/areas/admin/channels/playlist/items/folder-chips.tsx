import { Folder, FolderOpen, SlidersHorizontal, CircleMinus, Ellipsis } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { PlaylistSource } from '~/data/playlists/playlist'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Chip } from '~/kit/fields/chip'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { useSeenAnswers } from '../seen-answers'
import { RazApprovalPopover } from './approval/approval-popover'
import { findShownChange, folderApproval } from './approval/approvals'
import * as styles from './items-table.css'
import { ApprovalFlag, type ListTools } from './item-columns'
import { directSource } from './items-store'

/** The folders that bring items. A tap ticks what is on the page of them. */
export const FolderChips = observer(function FolderChips(tools: ListTools) {
  const { store } = tools
  const { folderSources, hasFolderFailure, selectedFolders, pendingApprovalsView } = store.state
  if (hasFolderFailure) {
    return (
      <p className={styles.notice} role="alert">
        {t('PLAYLISTS.ERRORS.FOLDERS', 'The folders of this playlist didn’t load.')}
        <Button size="small" category="blind" onClick={() => void store.readFolders()}>
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Button>
      </p>
    )
  }
  if (folderSources.length === 0) return null
  const choose = (id: string) => (pendingApprovalsView ? () => store.toggleFolder(id) : undefined)
  return (
    <ul className={`${wrappingRow} ${styles.folders}`} aria-label={t('PLAYLISTS.FOLDERS.LIST', 'Folders')}>
      {folderSources.map((folder) => (
        <li key={folder.id} className={styles.folder}>
          <Chip
            size="large"
            iconProps={{ path: Folder }}
            isSelected={selectedFolders.includes(folder.id)}
            onClick={choose(folder.id)}
          >
            <bdi>{folder.name}</bdi>
          </Chip>
          {pendingApprovalsView && <FolderMenu {...tools} folder={folder} />}
          {pendingApprovalsView && <FolderRequest {...tools} folder={folder} />}
        </li>
      ))}
      <li className={styles.folder}>
        <Chip
          size="large"
          iconProps={{ path: FolderOpen }}
          isSelected={selectedFolders.includes(directSource)}
          onClick={choose(directSource)}
        >
          {t('PLAYLISTS.ITEMS.DIRECT', 'Added directly')}
        </Chip>
      </li>
    </ul>
  )
})

interface FolderProps extends ListTools {
  folder: PlaylistSource
}

const FolderMenu = ({ changes, folder }: FolderProps) => (
  <LazyMenu
    title={folder.name}
    align="end"
    items={[
      {
        value: 'filters',
        label: t('PLAYLISTS.FOLDERS.CHANGE', 'What comes in, and how it plays'),
        icon: SlidersHorizontal,
      },
      // It may lie in a library that the person doesn't see.
      ...(folder.folderId
        ? [
            {
              value: 'viewLibraryFolder',
              label: t('PLAYLISTS.FOLDERS.SHOW', 'Show it in the library'),
              icon: FolderOpen,
              href: routerService.getHref('content.library', { folderid: folder.folderId }) ?? undefined,
            },
          ]
        : []),
      { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), icon: CircleMinus, isNegative: true },
    ]}
    onAction={(action) => {
      if (action === 'filters') void changes.changeFolder(folder)
      if (action === 'remove') void changes.removeFolder(folder)
    }}
    renderButton={(trigger) => (
      <IconButton
        {...trigger}
        category="iconNeutral"
        size="small"
        icon={Ellipsis}
        iconA11yMessage={t('PLAYLISTS.FOLDERS.MORE', 'More for {{name}}', { name: folder.name })}
      />
    )}
  />
)

const FolderRequest = observer(function FolderRequest({ store, changes, folder }: FolderProps) {
  const { isApprover, part } = store.state
  const channelId = part.playlistChannel.id
  const change = findShownChange(folder, undefined, isApprover)
  const answers = useSeenAnswers()
  useEffect(() => answers?.noteFolders([folder]), [answers, folder])
  if (!change) return null
  return (
    <RazApprovalPopover
      name={t('PLAYLISTS.FOLDERS.NAMED', "folder '{{name}}'", { name: folder.name })}
      approval={change}
      isApprover={isApprover}
      {...folderApproval(folder, channelId, changes)}
    >
      <ApprovalFlag status={change.status} />
    </RazApprovalPopover>
  )
})
