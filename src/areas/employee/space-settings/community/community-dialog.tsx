import { PlacedScreen } from '~/parts/screens/placed-screen'
import type { DialogProps } from '~/platform/dialogs'
import CommunityEditor from './community-editor'

/** The settings of a community above the page from which somebody opened them. */
export default function CommunityDialog({
  resolve,
  close,
  answerWith,
  guard,
}: DialogProps<'spacesEditCommunityModal'>) {
  return (
    <PlacedScreen
      Screen={CommunityEditor}
      properties={{
        ...resolve,
        guard,
        onSaved: () => answerWith({ refresh: true }),
        onClose: (refresh: boolean) => close({ refresh }),
      }}
    />
  )
}
