import type { EditorState } from 'prosemirror-state'
import { askForFiles } from '~/platform/files/file-chooser'
import type { EntityData, TextFile } from '~/platform/texts/rich-text'
import type { EditorAccess, EditorPlugin } from '../../editor-plugin'
import { insertObject } from '../insert-object'
import { drawObjects } from '../object-data'
import type { TextUploads } from '../text-uploads'
import { FileBlockEditor } from './file-block-editor'
import { uploadTextFiles } from './upload-text-files'

const addFile = (state: EditorState, data: EntityData) => insertObject(state, 'file', data)

/** Files that readers can download. */
export function createFilePlugin(uploads: TextUploads) {
  let editor: EditorAccess | undefined
  const plugin = {
    ...drawObjects(['file'], FileBlockEditor),
    initialize: (access) => void (editor = access),
    addFile,
    addFiles(chosen: readonly File[]): void {
      const files: TextFile[] = uploadTextFiles(uploads, chosen)
      if (editor && files.length > 0) editor.setEditorState(addFile(editor.getEditorState(), { files }))
    },
    async openFilePicker(): Promise<void> {
      plugin.addFiles(await askForFiles({ accept: '', multiple: true }))
    },
  } satisfies EditorPlugin & Record<string, unknown>
  return plugin
}
