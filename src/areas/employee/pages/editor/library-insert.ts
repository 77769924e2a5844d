import { Library } from 'lucide-react'
import type { EditorState } from 'prosemirror-state'
import type { Content } from '~/data/library/content'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { EditorAccess } from '~/kit/rich-text/editor/editor-plugin'
import type { ObjectAction } from '~/kit/rich-text/editor/objects/frame/object-menu'
import {
  insertEmbedBlock,
  insertImageBlock,
  insertObject,
  insertVideoBlock,
} from '~/kit/rich-text/editor/objects/insert-object'
import { scrollSelectionIntoView } from '~/kit/rich-text/editor/scroll-selection'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { escapeHtml } from '~/platform/texts/markup'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

const { Image, Video, Card } = RAZEnums.ContentType

type LibraryFile = Pick<Content, 'id' | 'name' | 'type' | 'contentUrl' | 'baseFile' | 'size'>

/** What those who may look into a library find behind "+". */
export const listLibraryInsertions = (editor: EditorAccess): ObjectAction[] =>
  permissionHelper.hasLibraryAccess()
    ? [
        {
          label: t('EMPLOYEEAPP.PAGES.ACTIONS.FROM_LIBRARY', 'From the library'),
          icon: Library,
          run: () => void openSelectFromLibrary(editor),
        },
      ]
    : []

async function openSelectFromLibrary({ getEditorState, setEditorState, getEditorRef }: EditorAccess): Promise<void> {
  const selectedContents: LibraryFile[] = []
  const options = { addFolderDisabled: true }
  await modalHelper.openContentPicker({ selectedContents, options }).catch(() => {})
  if (selectedContents.length > 0) {
    // People may have written on meanwhile, or somebody else.
    const { state, unknown } = insertLibraryFiles(getEditorState(), selectedContents)
    setEditorState(state)
    if (unknown.length > 0) {
      notificationHelper.showWarning(
        t('EMPLOYEEAPP.PAGES.ERRORS.NOT_INSERTED', 'A text can’t hold {{names}}.', {
          names: escapeHtml(arrayToLabel(unknown.map(({ name }) => name))),
        }),
      )
    }
  }
  getEditorRef()?.focus()
  scrollSelectionIntoView('center', 'auto')
}

/** Pictures come as one gallery, then films, cards and all other files, each by itself. */
export function insertLibraryFiles(
  state: EditorState,
  files: readonly LibraryFile[],
): { state: EditorState; unknown: LibraryFile[] } {
  const ofType = (type: string) => files.filter((file) => file.type === type && file.contentUrl)
  const images = ofType(Image).map(({ id, contentUrl: url }) => ({ id, url }))
  let next = images.length > 0 ? insertImageBlock(state, { images }) : state
  for (const { contentUrl: url } of ofType(Video)) next = insertVideoBlock(next, { url })
  for (const { contentUrl: url } of ofType(Card)) next = insertEmbedBlock(next, { url })

  const unknown: LibraryFile[] = []
  for (const file of files) {
    const { id, type, name, baseFile, size, contentUrl: url } = file
    const isMedium = type === Image || type === Video || type === Card
    const [, filename, extension] = /^(.+)\.([^.]+)$/.exec(baseFile ?? name) ?? []
    if (!url || (!isMedium && !extension)) unknown.push(file)
    else if (!isMedium) next = insertObject(next, 'file', { files: [{ id, filename, extension, size, url }] })
  }
  return { state: next, unknown }
}
