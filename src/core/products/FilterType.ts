type FilterTypeConfig = {
  /** At most one option can be chosen. */
  isSingleSelection?: boolean;
  /** "不限" stands before the options. */
  hasSelectAllType?: boolean;
};

export const defaultFilterTypeConfig: Readonly<FilterTypeConfig> = {isSingleSelection: false, hasSelectAllType: false};

/** An option of a filter group. The id is what is chosen and sent; mostly it is the label itself. */
export class SubFilterType {
  constructor(
    public subFilterTypeId: string,
    public subFilterTypeValue: string,
  ) {}
}

/**
 * A filter group: in a filter table with its options, in a choice with the ids of the chosen ones. Whether a filter is set is
 * told by comparing a choice with the default one as JSON, so the fields and their order are the same in both.
 */
export class FilterType<Option extends SubFilterType | string = string> {
  isSingleSelection: boolean;
  hasSelectAllType: boolean;

  constructor(
    public filterTypeId: string,
    public filterTypeValue: string,
    public subFilterTypes: Option[],
    {isSingleSelection = false, hasSelectAllType = false}: FilterTypeConfig = defaultFilterTypeConfig,
    public eventId = '',
  ) {
    this.isSingleSelection = isSingleSelection;
    this.hasSelectAllType = hasSelectAllType;
  }
}

/** An issuer's name, or, where single products are chosen, the product. */
export type Issuer = string | {code: string; name: string};

/**
 * Takes what was chosen on the filter screen. The issuers are null where the screen offers none, and missing when none were
 * given and none chosen. No chosen area is null, never an empty list.
 */
export type OnFilterTypePerform<ItsIssuer extends Issuer = string> = (
  filterTypes: FilterType[],
  issuers: ItsIssuer[] | null | undefined,
  issuerAreas: string[] | null,
) => void;
