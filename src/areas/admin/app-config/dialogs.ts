import { registerDialogs } from '~/platform/dialogs'

interface SearchIntegrationsModel {
  data: unknown
  /** Through which the dialog shows its toasts. */
  onToast?(toast: unknown): void
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    employeeAppSearchIntegrationsEditModal: { resolve: { model: SearchIntegrationsModel }; result: unknown }
  }
}

/** It comes later. */
registerDialogs({})
