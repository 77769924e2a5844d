import type { TypeEditorProps } from '~/parts/library/editing/editor-tabs'
import { StoredPreview } from './stored-preview'

/** For types that nobody changes here: films, recordings, documents. */
export default function ContentPlayer({ content }: TypeEditorProps) {
  return <StoredPreview content={content} />
}
