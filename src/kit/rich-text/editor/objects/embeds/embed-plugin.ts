import { askForFiles } from '~/platform/files/file-chooser'
import type { EditorAccess, EditorPlugin } from '../../editor-plugin'
import { addInlineEmbed } from '../../text/add-inline-embed'
import { insertEmbedBlock, insertVideoBlock } from '../insert-object'
import { drawObjects } from '../object-data'
import { maxFileSize, type TextUploads } from '../text-uploads'
import { EmbedBlockEditor } from './embed-block-editor'

/** Films, forms and pages from somewhere else, also those that took the place of their address in the text. */
export function createEmbedPlugin(uploads: TextUploads) {
  let editor: EditorAccess | undefined
  const plugin = {
    ...drawObjects(['embed', 'video', 'inlineEmbed'], EmbedBlockEditor),
    initialize: (access) => void (editor = access),
    addEmbed: insertEmbedBlock,
    addVideo: insertVideoBlock,
    addInlineEmbed,

    /** Readers play them in the text. */
    addFilms(files: readonly File[]): void {
      for (const { id } of uploads.add(files, maxFileSize)) {
        editor?.setEditorState(insertVideoBlock(editor.getEditorState(), { id }))
      }
    },
    async openFilmPicker(): Promise<void> {
      plugin.addFilms(await askForFiles({ accept: 'video/*', multiple: true }))
    },
  } satisfies EditorPlugin & Record<string, unknown>
  return plugin
}
