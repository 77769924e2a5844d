import type { ComponentType } from 'react'

type Load = () => Promise<{ default: ComponentType }>

/**
 * The home of accounts whose server is older than home pages that can be set up. It is an area of its own, which
 * hands it in when the client starts:
 *
 *     classicHome.load = () => import('./classic-home-page')
 */
export const classicHome: { load?: Load } = {}
