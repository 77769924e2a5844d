import { File, FileText, Film, FolderOpen, Image, Library } from 'lucide-react'
import type { CommunityLibrary } from '~/data/feeds/community-library'
import { Button } from '~/kit/buttons/button'
import { Icon } from '~/kit/icons/icon'
import { Thumbnail } from '~/kit/media/thumbnail'
import { text } from '~/kit/styles/text.css'
import { useLibraryStats } from '~/parts/communities/library-queries'
import { formatFileSize } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './library.css'

interface Props {
  library: Pick<CommunityLibrary, 'id'>
  onOpenLibrary(): void
}

/** How much lies in a library, and the way there. */
export function LibrarySummaryCard({ library, onOpenLibrary }: Props) {
  const { data: stats } = useLibraryStats(library.id)
  const kinds = stats
    ? [
        {
          label: t('EMPLOYEEAPP.CHANNELS.LABELS.DOCUMENTS', 'Documents'),
          icon: FileText,
          count: stats.totalDocuments,
          size: stats.totalDocumentsSize,
        },
        {
          label: t('COMMON.LABELS.IMAGES', 'Pictures'),
          icon: Image,
          count: stats.totalImages,
          size: stats.totalImagesSize,
        },
        {
          label: t('COMMON.RESOURCES.VIDEOS', 'Videos'),
          icon: Film,
          count: stats.totalVideos,
          size: stats.totalVideosSize,
        },
        { label: t('COMMON.LABELS.OTHER', 'Other'), icon: File, count: stats.totalOthers, size: stats.totalOthersSize },
      ].filter(({ count }) => count > 0)
    : []
  return (
    <div className={styles.summary}>
      {stats && (
        <>
          <div className={styles.total}>
            <Thumbnail iconPath={Library} size={48} />
            <div>
              <p className={text.heading5}>{countFiles(stats.totalFiles)}</p>
              <p className={styles.totalSize}>{formatFileSize(stats.totalSize)}</p>
            </div>
          </div>
          {kinds.length > 0 && (
            <ul className={styles.kinds}>
              {kinds.map(({ label, icon, count, size }) => (
                <li key={label} className={styles.kind}>
                  <Icon path={icon} />
                  <span className={styles.kindName}>{label}</span>
                  <span className={styles.kindSize}>
                    {countFiles(count)} · {formatFileSize(size)}
                  </span>
                </li>
              ))}
            </ul>
          )}
        </>
      )}
      <Button category="secondary" size="small" icon={FolderOpen} onClick={onOpenLibrary}>
        {t('LIBRARY.LABELS.OPEN_LIBRARY', 'Open the files')}
      </Button>
    </div>
  )
}

const countFiles = (total: number): string =>
  t('LIBRARY.LABELS.TOTAL_FILES', '{{total | one: # file | other: # files}}', { total })
