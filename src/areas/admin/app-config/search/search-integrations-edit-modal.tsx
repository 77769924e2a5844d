import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import type { DialogProps } from '~/platform/dialogs'
import { askToLeave } from '~/platform/router/unsaved-changes'

/** The editor of a connection, as a dialog. */
export default function EmployeeAppSearchIntegrationsEditModal({
  resolve: {
    model: { data, onToast },
  },
  close,
  dismiss,
  guard,
}: DialogProps<'employeeAppSearchIntegrationsEditModal'>) {
  return (
    <ScreenBundleHost
      name="searchIntegrationsEditModal"
      props={{
        group: data,
        onToast,
        onChange: (isChanged) => guard(isChanged ? askToLeave : undefined),
        onClose: () => void dismiss('cancel'),
        onSubmit: close,
      }}
    />
  )
}
