import { clmLibraryService } from '~/data/library/clm-library-service'
import { isAtTop, placeIds } from '~/data/library/library-places'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { findListedValues } from '~/platform/features/listed-values'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { ShownNode } from './shown-node'

/** Why nothing new can come to lie in a place, for people. Nothing where it can. */
export function findPlaceRefusal({ id, permission }: ShownNode): string | undefined {
  if (id === placeIds.shared) {
    return t('LIBRARY.ERRORS.DROP_SHARED', "You can not drop files into the 'Shared with me' folder")
  }
  if (id === placeIds.search || id === placeIds.recent) {
    return t('LIBRARY.ERRORS.DROP_NOWHERE', 'Files need a place. Open a folder and drop them there.')
  }
  // Until the tree is there, nobody knows. The server does.
  return permission === undefined || permissionHelper.canWrite(permission)
    ? undefined
    : t('LIBRARY.ERRORS.DROP_READ_ONLY', 'You do not have permission to add content to this folder')
}

/** Where files and cards go that are made in a place. */
export const settingsOf = ({ id, libraryId = id, folderId }: ShownNode) => ({
  libraryId,
  folderId: isAtTop(folderId) ? null : (folderId ?? null),
})

/** Lets people choose files for a place, with tags, an article and channels on the way. */
export function addChosenFiles(place: ShownNode): void {
  // Browsers ask for files only after a tap.
  const autoOpenFileBrowser = navigator.userActivation?.isActive ?? false
  const uploadOptions = {
    acceptedFileTypes: findListedValues(FeatureEnums.Feature.LibraryContentTypes),
    autoOpenFileBrowser,
  }
  void clmLibraryService.openUploadModal({ ...settingsOf(place), uploadOptions })
}

/** They become contents of the place, named after themselves. The upload pane shows how far they are. */
export async function addFiles(files: readonly File[], place: ShownNode): Promise<void> {
  const refusal = findPlaceRefusal(place)
  if (refusal) return void notificationHelper.showWarning(refusal)
  let hasFailed = false
  const options = {
    showUploadPanel: true,
    acceptedFileTypes: findListedValues(FeatureEnums.Feature.LibraryContentTypes),
    onFileError: () => void (hasFailed = true),
  }
  try {
    await clmLibraryService.uploadFilesToLibrary(files, options, settingsOf(place))
  } catch {
    // People may also have cancelled all of them.
    if (hasFailed) notificationHelper.showError(t('LIBRARY.ERRORS.UPLOAD', 'Failed to upload one or more files'))
  }
}
