import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { DialogProps } from '~/platform/dialogs'
import TopicEditor from './topic-editor'

/** The settings of a topic above the page from which somebody opened them. */
export default function TopicDialog({ resolve, close, answerWith, guard }: DialogProps<'spacesEditTopicModal'>) {
  return (
    <PlacedScreen
      Screen={TopicEditor}
      properties={{
        ...resolve,
        guard,
        onSaved: () => answerWith({ refresh: true }),
        onClose: (refresh: boolean) => close({ refresh }),
      }}
    />
  )
}
