import { Circle, FolderOpen, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { clmLibraryService } from '~/data/library/clm-library-service'
import type { Content } from '~/data/library/content'
import type { Folder } from '~/data/library/library'
import { libraryService } from '~/data/library/library-service'
import { isAtTop } from '~/data/library/library-places'
import { Button } from '~/kit/buttons/button'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Input } from '~/kit/fields/input'
import { OpenerBox } from '~/kit/fields/opener-box'
import { Select } from '~/kit/fields/select'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { DateField } from '~/kit/pickers/date-field'
import { daysOf, instantsOf } from '~/kit/pickers/day-instants'
import { widerStack } from '~/kit/styles/arranging.css'
import { EditorColumns } from '~/parts/library/editing/editor-columns'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { modalService } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import type { ContentEditorStore } from './content-editor-store'
import * as styles from './editor.css'
import { GeneralSection } from './general-section'
import { StoredPreview } from './stored-preview'

/** What every type of content has: a name, a place, tags, a last day, a category and a picture. */
export const ClmInfoEditor = observer(function ClmInfoEditor({ editor }: { editor: ContentEditorStore }) {
  const { stored, isUpload, isReadOnly, infoNow, files } = editor
  const { tags = [], expiryDate, categoryId } = infoNow
  if (stored && isReadOnly) return <InfoToRead content={stored} />
  return (
    <EditorColumns isAside preview={!isUpload && <Aside editor={editor} />}>
      {files.length < 2 && (
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          value={editor.name}
          placeholder={editor.defaultName || t('LIBRARY.LABELS.ENTER_NAME', 'Enter content name')}
          maxLength={255}
          error={!editor.isCreate && !editor.name.trim() && t('LIBRARY.ERRORS.NAME', 'It needs a name.')}
          onChange={({ target }) => editor.typeName(target.value)}
        />
      )}
      {editor.isCreate && <PlaceField editor={editor} />}
      <BrowseContentTagsAutocomplete
        label={t('LIBRARY.LABELS.TAGS', 'Tags')}
        tags={tags}
        onChange={(chosen) => editor.onInfoChange({ tags: chosen })}
      />
      <DateField
        label={t('LIBRARY.LABELS.LAST_DAY', 'Last day')}
        hint={t('LIBRARY.LABELS.LAST_DAY_HINT', 'Displays show it until the end of this day.')}
        clearable
        value={daysOf({ endDate: expiryDate }).end}
        onChange={(end) =>
          editor.onInfoChange({ expiryDate: instantsOf({ start: null, end }).endDate?.toISOString() ?? null })
        }
      />
      <CategoryField
        value={categoryId ?? RAZEnums.Guid.Empty}
        onChange={(chosen) => editor.onInfoChange({ categoryId: chosen })}
      />
    </EditorColumns>
  )
})

/** For those who may change nothing. */
const InfoToRead = ({ content }: { content: Content }) => (
  <EditorColumns preview={<StoredPreview content={content} />}>
    <SettingsToRead content={content} />
    <GeneralSection content={content} />
  </EditorColumns>
)

function SettingsToRead({ content: { tags, expiryDate, categoryId } }: { content: Content }) {
  const { result: categories } = useLoaded(readCategories)
  const category = categories?.find(({ id }) => id === categoryId)
  if (tags.length === 0 && !expiryDate && !category) return null
  return (
    <Facts>
      {tags.length > 0 && <Fact name={t('LIBRARY.LABELS.TAGS', 'Tags')}>{tags.join(', ')}</Fact>}
      {expiryDate && <Fact name={t('LIBRARY.LABELS.LAST_DAY', 'Last day')}>{datetime(expiryDate, 'd')}</Fact>}
      {category && <Fact name={t('LIBRARY.LABELS.CATEGORY', 'Category')}>{category.name}</Fact>}
    </Facts>
  )
}

const readCategories = () => libraryService.getContentCategories({ maxResults: 300 }).map(({ items }) => items)

const Aside = observer(function Aside({ editor }: { editor: ContentEditorStore }) {
  const { stored, info, options } = editor
  return (
    <div className={widerStack}>
      <ClmImageUploader
        label={t('LIBRARY.LABELS.PICTURE', 'Picture in lists')}
        contentUrl={info?.thumbnailUrl}
        contentThumbnail={info?.resetCustomThumbnail ? null : { thumbnailURL: stored?.thumbnailURL }}
        hint={
          info?.resetCustomThumbnail &&
          t('LIBRARY.LABELS.USUAL_PICTURE', 'Once it is saved, lists show the content itself.')
        }
        onStart={() => change(editor, { isThumbnailOnItsWay: true })}
        onError={() => change(editor, { isThumbnailOnItsWay: false })}
        onSuccess={({ contentUrl }) => {
          change(editor, { isThumbnailOnItsWay: false })
          editor.onInfoChange({ thumbnailUrl: contentUrl ?? undefined, resetCustomThumbnail: undefined })
        }}
        onDelete={() => editor.onInfoChange({ thumbnailUrl: undefined, resetCustomThumbnail: true })}
      />
      {stored && <GeneralSection content={stored} />}
      {stored && !options.embed && (
        <Button
          category="blind"
          isNegative
          icon={Trash2}
          className={styles.atStart}
          onClick={() => void clmLibraryService.deleteContents([stored]).catch(() => {})}
        >
          {t('COMMON.ACTIONS.DELETE', 'Delete')}
        </Button>
      )}
    </div>
  )
})

/** Where a new content will lie. */
const PlaceField = observer(function PlaceField({ editor }: { editor: ContentEditorStore }) {
  const { libraryId, folderId } = editor.infoNow
  const { result: place } = useLoadedPlace(libraryId, folderId)
  const [chosen, setChosen] = useState<string>()
  const choose = async () => {
    const folder: Partial<Folder> = {}
    const isChosen = await modalService
      .openCustom({ component: 'clmFolderPickerModal', resolve: { model: { folder } } })
      .then(
        () => folder.libraryId !== undefined,
        () => false,
      )
    if (!isChosen) return
    setChosen(folder.name)
    editor.onInfoChange({ libraryId: folder.libraryId, folderId: folder.folderId ?? null })
  }
  return (
    <FieldFrame label={t('LIBRARY.LABELS.PLACE', 'Where it lies')} isGroup>
      {(names) => (
        <OpenerBox
          names={names}
          start={<FolderOpen size={20} aria-hidden />}
          text={chosen ?? place}
          placeholder={t('LIBRARY.LABELS.CHOOSE_FOLDER', 'Choose a folder')}
          onOpen={() => void choose()}
        />
      )}
    </FieldFrame>
  )
})

interface CategoryProps {
  value: string
  onChange(categoryId: string): void
}

function CategoryField(field: CategoryProps) {
  const { result: categories = [] } = useLoaded(readCategories)
  const none = { value: RAZEnums.Guid.Empty as string, label: t('COMMON.LABELS.NONE', 'None') }
  const options = categories.map(({ id, name, color }) => ({
    value: id,
    label: name,
    icon: Circle,
    iconColor: color,
  }))
  return <Select {...field} label={t('LIBRARY.LABELS.CATEGORY', 'Category')} options={[none, ...options]} />
}

/** The name of the folder, or of the library when it lies at its top. */
function useLoadedPlace(libraryId?: string | null, folderId?: string | number | null) {
  return useLoaded(async () => {
    if (folderId && !isAtTop(folderId)) return (await libraryService.getFolder(folderId)).name
    return libraryId ? (await libraryService.getLibrary(libraryId)).name : undefined
  })
}
