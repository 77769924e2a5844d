/** Something that the organisation keeps about its people: a column of their profiles. */
export interface CustomAttributeDefinition {
  id: string
  accountId?: string
  /** The attribute's key. */
  propertyName: string
  displayName: string
  description?: string
  icon?: string
  /** "String" for text; all others are numbers. */
  inputType: string
  isRequired?: boolean
  isVisible?: boolean
  /** Whether groups can choose their members by it. */
  isRuleEngineCompatible?: boolean
  order?: number
  sourceType?: string
}

export interface AttributeDefinitions {
  /** The attributes that every organisation has. Only whether they are visible can be changed. */
  systemAttributes: (CustomAttributeDefinition | null)[]
  customAttributes: (CustomAttributeDefinition | null)[]
}

/** Chooses people by an attribute. */
export interface UserGroupRule {
  customAttributeId?: string
  property: string
  /** What the attribute is called. The server doesn't keep it. */
  displayName?: string
  /** See `RAZEnums.UserAttributeRuleOperator`. */
  operator: string
  /** Always "User". */
  type?: string
  values: string[]
}
