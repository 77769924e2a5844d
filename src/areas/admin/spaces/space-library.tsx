import { FolderOpen } from 'lucide-react'
import type { Channel } from '~/data/channels/channel'
import { libraryService } from '~/data/library/library-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Tooltip } from '~/kit/overlays/tooltip'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'

/** The way to the files of a space that has some. Whoever rests on it sees how many. */
export function SpaceLibrary({ space }: { space: Pick<Channel, 'libraryIds'> }) {
  const id = space.libraryIds?.[0]
  if (!id || !permissionHelper.hasLibraryAccess(id)) return null
  return (
    <Tooltip text={<LibraryStats id={id} />} delay={200}>
      <IconButton
        category="blind"
        size="small"
        icon={FolderOpen}
        iconA11yMessage={t('SPACES.LABELS.LIBRARY', 'Document Library')}
        href={routerService.getHref('clm.contentlibrary.browser', { libraryid: id }) ?? undefined}
      />
    </Tooltip>
  )
}

function LibraryStats({ id }: { id: string }) {
  const { result: stats } = useLoaded(() => libraryService.getLibraryStats(id))
  const name = t('SPACES.LABELS.LIBRARY', 'Document Library')
  const count = stats?.totalFiles
  return count !== undefined ? `${name}: ${itemCount(count, 'content')}` : name
}
