import { useEffect, useState } from 'react'
import { createLibraryTreeStore, type LibraryTreeStore } from './library-tree-store'

/** All libraries for as long as a screen or dialog is there: see `ClmLibraryTree`. */
export function useLibraryTree(): LibraryTreeStore {
  const [store] = useState(createLibraryTreeStore)
  useEffect(() => {
    void store.load()
    return store.followEvents()
  }, [store])
  return store
}
