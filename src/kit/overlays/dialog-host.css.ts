import { globalStyle, keyframes, style, styleVariants } from '@vanilla-extract/css'
import { colorWithOpacity } from '~/kit/styles/color'
import { borderWidths, colors, durations, mediaQueries, radii, shadows, spacings } from '~/kit/styles/tokens'

/** Above whatever a page lays over itself. Layers of one level stand in the order in which they opened. */
export const layerLevel = 1000

const desk = mediaQueries.tabletPortrait
const isMoving = '&[data-entering], &[data-exiting]'

/** Changes nothing, but what is animated stays until the end. */
const stay = keyframes({ to: { visibility: 'visible' } })

/** How much of the upper edge is for messages that stay until somebody closes them, and a gap. Many of them leave most to the dialog. */
const roomAbove = [
  `var(--toasts-height, 0px) + min(var(--toasts-height, 0px), ${spacings.s24} + env(safe-area-inset-top))`,
  'var(--visual-viewport-height) * 0.4',
].join()

/** The veil over the page. Its padding lifts what stands on the lower edge above the keyboard. */
export const veil = style({
  vars: {
    // The player of what is read aloud stays in reach below what the layer shows. The keyboard of a phone covers it.
    '--room-below': 'max(0px, var(--player-room, 0px) - (100dvh - var(--visual-viewport-height)))',
    '--player-height': '0px',
    '--room-above': `min(${roomAbove})`,
  },
  position: 'fixed',
  inset: 0,
  zIndex: layerLevel,
  display: 'flex',
  flexDirection: 'column',
  justifyContent: 'end',
  alignItems: 'center',
  paddingBlockEnd: 'calc(100dvh - var(--visual-viewport-height))',
  background: colorWithOpacity({ color: colors.brand3, opacity: 0.42 }),
  transition: `background-color ${durations.normal}`,
  selectors: {
    // What lies below a second layer is dark already.
    ':where(&) ~ &': { background: colorWithOpacity({ color: colors.brand3, opacity: 0.28 }) },
    [isMoving]: { backgroundColor: 'transparent' },
    // The second tap of two must not hit what lies below, also where people want no motion.
    '&[data-exiting]': { animation: `${stay} 350ms` },
  },
})
const withoutMotion = '(prefers-reduced-motion: reduce)'

// Toasts make way for what rises from below, and for the buttons of a dialog.
globalStyle(`:root:has(${veil}:not([data-exiting]))`, {
  vars: { '--toast-place': `calc(${spacings.s12} + env(safe-area-inset-top)) auto` },
})

export const blurred = style({
  background: colorWithOpacity({ color: colors.neutral900, opacity: 0.7 }),
  backdropFilter: 'blur(35px)',
})

export const noVeil = style({ background: 'transparent' })

/** How the surface lies in the veil from 668 px. */
export const place = styleVariants({
  dialog: {
    '@media': {
      [desk]: {
        paddingInline: spacings.s16,
        paddingBlockEnd: 'calc(100dvh - var(--visual-viewport-height) + var(--room-below))',
        // In the middle, unless messages need more room above it.
        selectors: {
          '&::before, &::after': { content: "''", flex: '1 1 0' },
          '&::before': { minHeight: 'var(--room-above)' },
        },
      },
    },
  },
  drawer: {
    '@media': {
      [desk]: {
        alignItems: 'end',
        paddingInline: spacings.s16,
        paddingBlock: `max(${spacings.s16}, var(--room-above)) max(${spacings.s16}, var(--room-below))`,
      },
    },
  },
  sheet: {},
})

const surface = style({
  position: 'relative',
  display: 'flex',
  flexDirection: 'column',
  width: '100%',
  maxHeight: 'min(var(--visual-viewport-height) * 0.88, var(--visual-viewport-height) - var(--room-above))',
  paddingBottom: 'max(env(safe-area-inset-bottom), var(--room-below))',
  overflow: 'hidden',
  background: colors.neutral0,
  borderRadius: `${radii.xl} ${radii.xl} 0 0`,
  boxShadow: `${shadows.xl}, 0 -12px 40px ${colorWithOpacity({ color: colors.brand3, opacity: 0.14 })}`,
  // High-contrast colours take shadows away, and show this line.
  outline: `${borderWidths.default} solid transparent`,
  translate: '0 var(--dragged, 0px)',
  transition: `translate ${durations.slow} cubic-bezier(0.2, 0, 0, 1), opacity ${durations.normal}`,
  selectors: { [isMoving]: { translate: '0 100%' } },
  // Only the veil is still there.
  '@media': { [withoutMotion]: { selectors: { '&[data-exiting]': { visibility: 'hidden' } } } },
})

const floating = {
  paddingBottom: 0,
  borderRadius: radii.xl,
  boxShadow: `0 0 0 ${borderWidths.default} ${colors.neutral200}, ${shadows.xl}`,
}

/**
 * Up to 667 px all rise from the bottom. For what lies in them, `--edge` is the room at the sides and `--above` that
 * over the header.
 */
export const shape = styleVariants({
  dialog: [
    surface,
    {
      vars: { '--edge': spacings.s24, '--above': spacings.s24 },
      '@media': {
        [desk]: {
          ...floating,
          width: 'min(100%, var(--width, 560px))',
          maxHeight: `calc(var(--visual-viewport-height) - var(--room-below) - max(${spacings.s64}, ${spacings.s32} + var(--room-above)))`,
          selectors: { [isMoving]: { translate: `0 ${spacings.s16}`, opacity: 0 } },
        },
      },
    },
  ],
  drawer: [
    surface,
    {
      vars: { '--edge': spacings.s20, '--above': '0px' },
      '@media': {
        [desk]: {
          ...floating,
          vars: { '--edge': spacings.s24, '--above': spacings.s24 },
          width: 'min(100%, var(--width, 344px))',
          height: '100%',
          maxHeight: 'none',
          transitionTimingFunction: 'ease-in-out',
          selectors: {
            [isMoving]: { translate: `calc(100% + ${spacings.s24})` },
            '[dir=rtl] &[data-entering], [dir=rtl] &[data-exiting]': { translate: `calc(-100% - ${spacings.s24})` },
          },
        },
        [mediaQueries.tabletLandscape]: { width: 'min(100%, var(--width, 416px))' },
      },
    },
  ],
  sheet: [
    surface,
    {
      vars: { '--edge': spacings.s20, '--above': '0px' },
      '@media': { [desk]: { width: 'min(100%, var(--width, 560px))' } },
    },
  ],
})

/** The named widths. Dialogs with one of their own are named after what they show. */
const widths = {
  sm: '440px',
  md: '560px',
  lg: '800px',
  profile: '800px',
  'brand-quick-post-template': '800px',
  'broadcast-notification': '640px',
  'broadcast-passcode': '440px',
  'employeeapp-md': '680px',
  sharebox: '1080px',
  'playout-properties': '640px',
  dayparting: '640px',
  'playout-custom-tag-rules': '800px',
  'tag-rule-template-confirmation': '560px',
  'reservation-checkpoint': '640px',
  'edit-broadcast': '960px',
  'edit-community': '1120px',
  'connector-editor': '960px',
  'report-editor': '1120px',
  'report-columns-settings': '440px',
  'dgm-transaction': '800px',
  'dgm-analytics': '640px',
  'broadcasts-connectors': '800px',
  'clm-content-editor': '1120px',
  'card-cell-data': '800px',
  'publish-search': '800px',
  'publishing-rebuild-targets': '640px',
  'app-publishing': '680px',
  'post-history': '1040px',
  'posts-publish': '560px',
  'posts-feature': '440px',
  'feed-icon-picker': '560px',
  'pages-page-picker': '680px',
  'manage-topic-categories': '680px',
  'edit-app-link': '680px',
  'edit-app-link-categories': '680px',
  'edit-navigation': '560px',
  'navigation-preview': '1080px',
  'send-email-modal': '800px',
  'notification-template-editor': '880px',
  'reservation-edit-resource': '800px',
  'reservation-import-resources': '800px',
  'reservation-iot-devices': '560px',
  'import-sensors': '800px',
  'reservation-manage-provider': '800px',
  'reservation-resources-batch-print-qrcode': '960px',
  'calendar-plugin-loading': '440px',
  'calendar-plugin-logout-confirmation': '440px',
  full: '100%',
  'homepage-editor': '100%',
  'reservation-edit-resource-floorplan': '100%',
  'reservation-places-map-view': '100%',
  'plugin-full': '100%',
}
export const size = styleVariants(widths, (width) => ({ vars: { '--width': width } }))

/** A sheet that nobody can pull down has room above its title instead. */
export const withoutGrip = style({ vars: { '--above': spacings.s20 } })

/** Covers the page; on a desk a rim of it is left. */
export const full = style({
  height: 'calc(var(--visual-viewport-height) - var(--room-above))',
  maxHeight: 'none',
  paddingTop: 'env(safe-area-inset-top)',
  borderRadius: 0,
  '@media': {
    [desk]: {
      height: `calc(var(--visual-viewport-height) - var(--room-below) - max(${spacings.s32}, ${spacings.s16} + var(--room-above)))`,
      paddingTop: 0,
      borderRadius: radii.xl,
    },
  },
})

/** Covers the page on a phone only. */
export const fullOnPhone = style({
  '@media': {
    [`not all and ${desk}`]: {
      height: 'calc(var(--visual-viewport-height) - var(--room-above))',
      maxHeight: 'none',
      paddingTop: 'env(safe-area-inset-top)',
      borderRadius: 0,
    },
  },
})

// Its way out stands in the upper corner of a phone, where toasts would lie. It moves down for those that stay.
const besideWayOut = {
  '--toast-place': `calc(max(${spacings.s12}, ${spacings.s64} - var(--toasts-height, 0px)) + env(safe-area-inset-top)) auto`,
}
globalStyle(`:root:has(${full}:not([data-exiting]))`, { vars: besideWayOut })
globalStyle(`:root:has(${fullOnPhone}:not([data-exiting]))`, {
  '@media': { [`not all and ${desk}`]: { vars: besideWayOut } },
})

export const keyCatcher = style({ display: 'contents' })

/** Column of header, scrolling body and footer. It has the focus until something in it takes it. */
export const content = style({ display: 'flex', flexDirection: 'column', flex: 1, minHeight: 0, outline: 'none' })

/** The strip at the top that pulls a sheet down. */
export const grip = style({
  flex: 'none',
  display: 'grid',
  placeItems: 'center',
  height: 27,
  touchAction: 'none',
  cursor: 'grab',
  selectors: { [`${shape.drawer} &`]: { '@media': { [desk]: { display: 'none' } } } },
  '::before': {
    content: "''",
    width: 40,
    height: 5,
    borderRadius: radii.full,
    background: colors.neutral400,
  },
})
