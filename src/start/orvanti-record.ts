import type { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { whenCalm } from '~/platform/console-state'
import { DTOType } from '~/platform/enums/dto-type'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { featureService } from '~/platform/features/feature-service'
import { configurationService } from '~/platform/requests/configuration-service'
import { authorizationService } from '~/platform/session/authorization-service'

/** What the organisation's older pages and cards find on the window. */
const sharedRecord = { configurationService, featureService, authorizationService, FeatureEnums, DTOType, RAZEnums }

declare global {
  interface Window {
    $orvanti?: typeof sharedRecord & { floorplanHelper?: typeof floorplanHelper }
  }
}
window.$orvanti = sharedRecord

// Pages that draw plans are rare, and open later.
whenCalm()
  .then(() => import('~/parts/floor-plan/items/floorplan-helper'))
  .then(
    ({ floorplanHelper }) => Object.assign(sharedRecord, { floorplanHelper }),
    () => {},
  )
