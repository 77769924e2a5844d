import type { Folder, Library } from './library'

/** Looks in the libraries and folders that are here already. */
export const libraryHelper = {
  /** At any depth; the first one in the order of the tree. */
  findFolder(id: string | null | undefined, folders: readonly Folder[] | null | undefined): Folder | null {
    if (!id || !folders) return null
    for (const folder of folders) {
      const found = folder.id === id ? folder : libraryHelper.findFolder(id, folder.folders)
      if (found) return found
    }
    return null
  },

  findLibrary: (id: string | null | undefined, libraries: readonly Library[] | null | undefined): Library | null =>
    libraries?.find((library) => library.id === id) ?? null,
}
