import type { EditorPlugin } from '../../editor-plugin'
import { addInlineEmbed } from '../../text/add-inline-embed'
import { insertEmbedBlock, insertVideoBlock } from '../insert-object'
import { drawObjects } from '../object-data'
import { EmbedBlockEditor } from './embed-block-editor'

/** Films, forms and pages from somewhere else, also those that took the place of their address in the text. */
export const createEmbedPlugin = () =>
  ({
    ...drawObjects(['embed', 'video', 'inlineEmbed'], EmbedBlockEditor),
    addEmbed: insertEmbedBlock,
    addVideo: insertVideoBlock,
    addInlineEmbed,
  }) satisfies EditorPlugin & Record<string, unknown>
