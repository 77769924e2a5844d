import { Upload } from 'lucide-react'
import { placeIds } from '~/data/library/library-places'
import { readLibraryQuery } from '~/data/library/library-query'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { ShownNode } from './shown-node'

interface Props {
  node: ShownNode
  searchQueries?: string | null
  hasFolders: boolean
  onPlaceAction?: (action: string) => void
  onClearSearch?: () => void
}

/** Why there are no contents here, and how some would come. */
export function EmptyPlace({ node, searchQueries, hasFolders, onPlaceAction, onClearSearch }: Props) {
  if (node.id === placeIds.search) {
    const { words, type, tags, folderId, libraryId } = readLibraryQuery(searchQueries)
    return (
      <EmptyState
        role="status"
        title={
          words
            ? t('LIBRARY.LABELS.NOTHING_FOUND_FOR', 'No contents found for “{{words}}”', { words })
            : t('LIBRARY.LABELS.NOTHING_FOUND', 'No contents found')
        }
        text={
          folderId || libraryId
            ? t('LIBRARY.LABELS.SEARCH_OTHERWISE', 'Try other words, or search in all libraries.')
            : type || tags
              ? t('LIBRARY.LABELS.SEARCH_ALL_TYPES', 'Try other words, or other types and tags.')
              : t('LIBRARY.LABELS.SEARCH_WORDS', 'Try other words, or fewer.')
        }
        buttonText={t('LIBRARY.ACTIONS.CLEAR_SEARCH', 'Clear search')}
        onButtonClick={onClearSearch}
      />
    )
  }
  if (node.id === placeIds.shared) {
    return hasFolders ? null : (
      <EmptyState
        title={t('LIBRARY.LABELS.NOTHING_SHARED', 'Nobody shares a folder with you yet')}
        text={t('LIBRARY.LABELS.HOW_SHARED', 'Folders that others share with you appear here.')}
      />
    )
  }
  const canAdd = onPlaceAction && node.id !== placeIds.recent && permissionHelper.canWrite(node.permission ?? 'rw')
  return (
    <EmptyState
      title={
        hasFolders
          ? t('LIBRARY.LABELS.ONLY_FOLDERS', 'Only folders are here so far')
          : t('LIBRARY.LABELS.NOTHING_HERE', 'Nothing is here yet')
      }
      text={canAdd && t('LIBRARY.LABELS.HOW_TO_FILL', 'Add pictures, videos and documents, or drop them here.')}
      buttonText={t('LIBRARY.ACTIONS.ADD_FILES', 'Add files')}
      buttonIcon={Upload}
      onButtonClick={canAdd ? () => onPlaceAction('upload') : undefined}
    />
  )
}
