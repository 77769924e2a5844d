import { NodeSelection, Selection } from 'prosemirror-state'
import { getFocusableElements } from '~/kit/layout/focusable'
import type { EditorPlugin } from '../editor-plugin'
import { createHistoryPlugin } from '../history-plugin'
import { createEmbedPlugin } from './embeds/embed-plugin'
import { createFilePlugin } from './files/file-plugin'
import { createImagePlugin } from './images/image-plugin'
import { createSoftNewlinePlugin } from './soft-newline-plugin'
import { createTablePlugin } from './tables/table-plugin'
import { type TextUploadOptions, createTextUploads } from './text-uploads'
import { createLinkTilesPlugin } from './tiles/link-tiles-plugin'
import { createToggleListPlugin } from './toggles/toggle-list-plugin'

/** All that a page or a story can hold between its paragraphs. */
export function createObjectPlugins(options: TextUploadOptions) {
  const uploads = createTextUploads(options)
  const history = createHistoryPlugin()
  const images = createImagePlugin(uploads)
  const files = createFilePlugin(uploads)
  const embeds = createEmbedPlugin()
  const tables = createTablePlugin()
  const toggleLists = createToggleListPlugin()
  const linkTiles = createLinkTilesPlugin()

  const takeFiles = (given: readonly File[]) => {
    if (!uploads.canSend) return 'not-handled'
    const isPicture = ({ type }: File) => type.startsWith('image/')
    images.addFiles(given.filter(isPicture))
    files.addFiles(given.filter((file) => !isPicture(file)))
    return 'handled'
  }
  const filePlugin: EditorPlugin = {
    handlePastedFiles: takeFiles,
    handleDroppedFiles({ $from }, given, { getEditorState, setEditorState }) {
      const state = getEditorState()
      // Below the line: nobody aims between two letters.
      const place = Selection.near(state.doc.resolve($from.depth > 0 ? $from.end() : $from.pos))
      setEditorState(state.apply(state.tr.setSelection(place)))
      return takeFiles(given)
    },
  }
  const objects = { images, files, embeds, tables, toggleLists, linkTiles, history }
  return {
    ...objects,
    uploads,
    plugins: [...Object.values(objects), uploads.plugin, filePlugin, reachObjects, createSoftNewlinePlugin()],
  }
}

/** Tab leads from a selected object to its menu and fields, and Escape back. */
const reachObjects: EditorPlugin = {
  handleKey({ key, shiftKey }, { selection }, { getEditorRef }) {
    if (key !== 'Tab' || shiftKey || !(selection instanceof NodeSelection)) return 'not-handled'
    const block = getEditorRef()?.nodeDOM(selection.from)
    const controls = block instanceof Element ? getFocusableElements(block) : []
    // Some of them may not be on show.
    const hasFocus = controls.some((control) => {
      control.focus()
      return document.activeElement === control
    })
    return hasFocus ? 'handled' : 'not-handled'
  },
}
