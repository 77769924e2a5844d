import { registerDialogs } from '~/platform/dialogs'

interface NewPassportModel {
  categories: string[]
  application: null
  supportedTypes?: string[]
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    passportCreateModal: {
      resolve: { model: NewPassportModel }
      result: { status: 'success'; passport: object } | { status: 'failed' }
    }
  }
}

/** It comes later. */
registerDialogs({})
