import type { Passport } from '~/data/passports/passport'
import { registerDialogs } from '~/platform/dialogs'

interface NewPassportModel {
  categories: string[]
  /** Whoever asks names the application, or leaves the choice to people. */
  application: unknown
  supportedTypes?: string[]
}

declare module '~/platform/dialogs' {
  interface Dialogs {
    passportCreateModal: {
      resolve: { model: NewPassportModel }
      result: { status: 'success'; passport: Passport } | { status: 'failed' }
    }
  }
}

/** It comes later. */
registerDialogs({})
