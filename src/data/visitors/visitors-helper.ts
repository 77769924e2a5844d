import { mapVisitorCustomField, pushVisitorCustomField } from './visitor-form'
import { visitorImport } from './visitor-import'
import { visitorLookup } from './visitor-lookup'

/** What the screens that invite and register visitors share. */
export const visitorsHelper = {
  ...visitorImport,
  ...visitorLookup,
  mapVisitorCustomField,
  pushVisitorCustomField,
}
