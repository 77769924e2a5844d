import { wideStack } from '~/kit/styles/arranging.css'
import type { Screens } from '~/parts/screens/screen-registry'
import { AssistantConversation } from './conversation'

/** For pages that bring their own frame. */
export default function ConversationalScreen({ model }: Screens['conversationalModal']) {
  return (
    <AssistantConversation model={model}>
      {({ messages, field }) => (
        <div className={wideStack}>
          {messages}
          {field}
        </div>
      )}
    </AssistantConversation>
  )
}
