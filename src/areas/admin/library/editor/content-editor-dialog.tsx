import type { DialogProps } from '~/platform/dialogs'
import { ContentEditor } from './content-editor'

export default function ClmContentEditor({ resolve, ...frame }: DialogProps<'clmContentEditor'>) {
  return <ContentEditor {...frame} model={resolve} />
}
