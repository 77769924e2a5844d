import { clmLibraryService } from '~/data/library/clm-library-service'
import type { ContentEditorModel } from '~/data/library/editing/content-editing'
import { isAtTop } from '~/data/library/library-places'
import type { Dialogs } from '~/platform/dialogs'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { findListedValues } from '~/platform/features/listed-values'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import type { Beginning } from '../templates/beginnings'

type Opening = Dialogs['clmCreateBrowseModal']['resolve']

interface TabChoice {
  value: 'templates' | 'browse'
  label: string
}

/** Both, unless the opener names one: then it is that one, or the other where it says false. */
export function findPickerTabs({ showTemplates, showBrowse }: NonNullable<Opening['options']>): TabChoice[] {
  const hasTemplates = showTemplates ?? !showBrowse
  const hasBrowse = showBrowse ?? !showTemplates
  const tabs: TabChoice[] = []
  if (hasTemplates && permissionHelper.isLibraryEditor())
    tabs.push({ value: 'templates', label: t('LIBRARY.LABELS.TEMPLATES', 'Templates') })
  if (hasBrowse) tabs.push({ value: 'browse', label: t('LIBRARY.LABELS.BROWSE', 'Browse Library') })
  return tabs
}

/** Opens the editor for a new content. Resolves with however that ends, also with "cancel". */
export function beginContent(
  beginning: Beginning,
  { librarySettings = {}, channel, options = {} }: Opening,
): Promise<unknown> {
  const { libraryId, folderId } = librarySettings
  const content = {
    _isCreate: true as const,
    tags: 'tags' in beginning ? beginning.tags : [],
    libraryId: libraryId ? String(libraryId) : null,
    folderId: isAtTop(folderId) ? null : String(folderId),
  }
  const { zonesDropdownOptions, playoutPropertiesOptions, maxSelection, contentTypes, contentExtensions } = options
  const shared = {
    ...(options.hidePlayoutProperties && { hideSchedule: true }),
    zonesDropdownOptions,
    playoutPropertiesOptions,
  }
  const open = (model: ContentEditorModel) => clmLibraryService.openContentEditor({ ...model, channel })
  if (!('_type' in beginning)) {
    return open({ content: { ...content, id: 'create-card', type: 'card', template: beginning }, options: shared })
  }
  const { _type, id } = beginning
  if (_type === 'legacy') return open({ content: { ...content, id: `create-${id}`, type: id }, options: shared })
  const uploadOptions = {
    autoOpenFileBrowser: true,
    maxFiles: maxSelection,
    acceptedFileTypes: restrictTypes(contentTypes),
    acceptedExt: contentExtensions,
  }
  return open({ content: { ...content, id, type: id }, options: { ...shared, uploadOptions } })
}

/** An account may take only some types. An opener that names its own knows better. */
const restrictTypes = (requested: readonly string[] = []): readonly string[] | undefined =>
  requested.length > 0 ? requested : findListedValues(FeatureEnums.Feature.LibraryContentTypes)
