/** Who may choose a location as the place where they work, as a part of the location's `configuration`. */
export interface HomeAssignment {
  restrictHomeNetworkAssignment: {
    value: {
      /** "Inherited": as the location above says, and at the top everybody. "Explicit": only these. */
      configuration: 'Inherited' | 'Explicit'
      targets: { targetId: string; targetType: 'User' | 'UserGroup'; name?: string }[]
    }
  }
}
