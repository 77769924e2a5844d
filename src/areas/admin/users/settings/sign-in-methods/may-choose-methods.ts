import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'

/** Unless the server says that this account has no ways to sign in to choose from. */
export const mayChooseSignInMethods = (): boolean =>
  featureService.getFeature(FeatureEnums.Feature.LoginUsernameFormat) !== false
