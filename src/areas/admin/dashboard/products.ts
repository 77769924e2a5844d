import { clmLibraryService } from '~/data/library/clm-library-service'
import { quickActionsService } from '~/data/quick-actions-service'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { address, type Address, type BaseAddress } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** One of the things that organisations use the platform for. */
export interface Product {
  header: string
  subheader: string
  listItems: string[]
  /** Its picture, in the page's folder. */
  icon: string
  buttons: ProductButton[]
  /** A page about it on the public web site. */
  learnMore?: Address
}

/** Starts working with it. */
export interface ProductButton {
  label: string
  start(): unknown
}

export const productsWidgetContentFeeds = (): Product => ({
  header: t('DASHBOARD.FEEDS.TITLE', 'Content & Feeds'),
  subheader: t('DASHBOARD.FEEDS.LEAD', 'Dynamic live feeds and award-winning content to enhance your communications'),
  listItems: [
    t('DASHBOARD.FEEDS.FREE', 'Free Content Feeds'),
    t('DASHBOARD.FEEDS.PREMIUM', 'Premium Industry Feeds'),
    t('DASHBOARD.FEEDS.COLLECTION', 'Premium Industry Content Collection'),
    t('DASHBOARD.FEEDS.APPS', 'App Integrations'),
  ],
  icon: 'images/lgcta-new/library-cta.svg',
  buttons: permissionHelper.isLibraryEditor() ? getStarted(() => clmLibraryService.createCard()) : [],
  learnMore: onWebsite((site) => address`${site}/gallery/feeds`),
})

export const productsWidgetDigitalSignage = (): Product => ({
  header: t('DASHBOARD.SIGNAGE.TITLE', 'Digital Signage'),
  subheader: t('DASHBOARD.SIGNAGE.LEAD', 'Share information on displays across your workplace'),
  listItems: [
    t('DASHBOARD.SIGNAGE.SIGNS', 'Digital Signs'),
    t('DASHBOARD.SIGNAGE.ROOMS', 'Meeting Rooms (on collaboration devices)'),
    t('DASHBOARD.SIGNAGE.WALLS', 'Video Walls'),
    t('DASHBOARD.SIGNAGE.TV', 'Enterprise TV'),
  ],
  icon: 'images/lgcta-new/playlist-cta.svg',
  buttons: permissionHelper.canCreateChannels() ? getStarted(() => quickActionsService.createChannel()) : [],
  learnMore: onWebsite((site) => address`${site}/catalogue/products-and-features/digital-signage/`),
})

export const productsWidgetEmployeeApp = (): Product => ({
  header: t('DASHBOARD.EMPLOYEE_APP.TITLE', 'Employee App'),
  subheader: t(
    'DASHBOARD.EMPLOYEE_APP.LEAD',
    'Make reservations and deliver your message to 100% of your people - at work, at home, or on the go',
  ),
  listItems: [
    t('DASHBOARD.EMPLOYEE_APP.WEB', 'Web App'),
    t('DASHBOARD.EMPLOYEE_APP.NEWS', 'Employee Communications'),
    t('DASHBOARD.EMPLOYEE_APP.RESERVATIONS', 'Rooms & Desks Reservations'),
    t('DASHBOARD.EMPLOYEE_APP.ACCESS', 'Building Access'),
  ],
  icon: 'images/lgcta-new/employee-app-cta.svg',
  buttons:
    featureService.getFeature(FeatureEnums.Feature.EmployeeAppModule) !== false
      ? [{ label: t('DASHBOARD.EMPLOYEE_APP.VIEW', 'View'), start: () => routerService.navigate('browse') }]
      : [],
  learnMore: onWebsite((site) => address`${site}/catalogue/products-and-features/employee-app/`),
})

export const productsWidgetEnhancedServices = (): Product => ({
  header: t('DASHBOARD.SERVICES.TITLE', 'Enhanced Services'),
  subheader: t(
    'DASHBOARD.SERVICES.LEAD',
    'Paid-for access to Orvanti experts and services for advanced set-up and training',
  ),
  listItems: [
    t('DASHBOARD.SERVICES.BRANDING', 'Card Branding'),
    t('DASHBOARD.SERVICES.STRATEGY', 'Strategy'),
    t('DASHBOARD.SERVICES.TRAINING', 'Training'),
  ],
  icon: 'images/lgcta-new/draw-map-cta.svg',
  buttons: [],
  learnMore: onWebsite((site) => address`${site}/services`),
})

export const productsWidgetKiosks = (): Product => ({
  header: t('DASHBOARD.KIOSKS.TITLE', 'Kiosks'),
  subheader: t('DASHBOARD.KIOSKS.LEAD', 'Interactive experiences on displays in your workplace'),
  listItems: [
    t('DASHBOARD.KIOSKS.CHECK_IN', 'Guest Check-in'),
    t('DASHBOARD.KIOSKS.RECEPTION', 'Digital Reception'),
    t('DASHBOARD.KIOSKS.DIRECTORY', 'Employee Directory'),
    t('DASHBOARD.KIOSKS.MAPS', 'Wayfinding & Maps'),
  ],
  icon: 'images/lgcta-new/kiosk-cta.svg',
  buttons: [],
  learnMore: onWebsite((site) => address`${site}/catalogue/products-and-features/kiosks/`),
})

export const productsWidgetVisitorManagement = (): Product => ({
  header: t('DASHBOARD.VISITORS.TITLE', 'Visitor Management'),
  subheader: t('DASHBOARD.VISITORS.LEAD', 'Manage access and collect visitor information'),
  listItems: [t('DASHBOARD.VISITORS.CHECK_IN', 'Guest Check-in'), t('DASHBOARD.VISITORS.PASS', 'Building Pass')],
  icon: 'images/lgcta-new/visitor-registration-cta.svg',
  buttons: [],
  learnMore: onWebsite((site) => address`${site}/catalogue/products-and-features/visitor-management/`),
})

const getStarted = (start: ProductButton['start']): ProductButton[] => [
  { label: t('DASHBOARD.PRODUCTS.GET_STARTED', 'Get Started'), start },
]

function onWebsite(pageOf: (site: BaseAddress) => Address): Address | undefined {
  const site = configurationService.getWebsiteUrl()
  return site ? pageOf(site) : undefined
}
