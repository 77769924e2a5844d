import { setting } from '../core/data'

declare module '../core/data' {
  interface Settings {
    /** What the organisation calls things, by language: clients put these texts in the place of their own. */
    accountTexts: Record<string, object>
  }
}

export const accountTexts = setting('accountTexts', {})
