/*
 * Declares the settings for new libraries and their first value, custom access with nobody named.
 */
import { setting } from '../core/data'

interface LibrarySettings {
  permissionType: 'AdministratorOnly' | 'ReadOnly' | 'ReadAndWrite' | 'CustomAccess'
  customAccess: { targetId: string; targetType: string; targetName: string; permission: string }[]
}

/**
 * Adds the key to the shared Settings type, so that `setting` knows it by name.
 */
declare module '../core/data' {
  interface Settings {
    /** What people may do in a new library. */
    librarySettings: LibrarySettings
  }
}

export const librarySettings = setting('librarySettings', { permissionType: 'CustomAccess', customAccess: [] })
