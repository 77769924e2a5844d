import { createContext, use } from 'react'
import type { Sharebox } from './sharebox-store'

interface ShareboxParts {
  sharebox: Sharebox
  /** Where the toolbar of the text stands, and the help with writing. They come a moment later. */
  toolbarPlace: HTMLElement | null
  helpPlace: HTMLElement | null
}

const ShareboxContext = createContext<ShareboxParts | undefined>(undefined)

/** Hands the composer to all that stands in it. */
export const ShareboxProvider = ShareboxContext.Provider

export function useShareboxContext(): ShareboxParts {
  const parts = use(ShareboxContext)
  if (!parts) throw new Error('useShareboxContext must be used within a ShareboxProvider')
  return parts
}
