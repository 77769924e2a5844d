import { forms } from '~/parts/publishing/forms'
import type { ChatSource } from '~/parts/publishing/dialogs'

interface Props {
  space: { id: string; name: string }
  spaceType: NonNullable<ChatSource['spaceType']>
}

const sourceOf = ({ space: { id, name }, spaceType }: Props): ChatSource => ({
  id,
  spaceType,
  sourceObj: { name, type: spaceType },
})

/** When what is new there goes out by mail. */
export const EmailTab = (props: Props) => forms.email && <forms.email source={sourceOf(props)} isReadOnly={false} />

/** The chats that hear of it. */
export const AppsTab = (props: Props) => forms.app && <forms.app source={sourceOf(props)} isReadOnly={false} />
