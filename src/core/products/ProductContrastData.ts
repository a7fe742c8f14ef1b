import {Toast} from '../../tessara/Toast';
import {MSG_PRODUCTCONTRAST} from '../EventNames';
import {raiseEvent} from '../events';

const LIMIT = 4;

/** The length of a row's closing animation, which the count waits for. */
const DELAY = 111;

/** A product as its list shows it. The basket hands it back with all its fields. */
type Product = {code: string; name?: string};

let basket: Product[] = [];

/** The code without its market, which only some lists add: "000001.OF" is "000001". */
export const filterSignCode = (code: string) => code.replace(/\..*/s, '');

/**
 * The product's index in the basket, or -1. Also removes the market from the codes of `item` and of the products that it passes.
 */
const placeOf = (item: Product) => {
  item.code = filterSignCode(item.code);
  return basket.findIndex((product) => {
    product.code = filterSignCode(product.code);
    return product.code === item.code;
  });
};

const tell = (code: string, delayed: boolean) => {
  const emit = () => raiseEvent(MSG_PRODUCTCONTRAST, {code});
  if (delayed) {
    setTimeout(emit, DELAY);
  } else {
    emit();
  }
};

export const ifExistenceData = (item: Product) => placeOf(item) >= 0;

export const addContrastData = (item: Product, delayed = false) => {
  if (basket.length >= LIMIT) {
    Toast.show('最多可添加四个对比产品～');
    return;
  }
  basket.push(item);
  tell(item.code, delayed);
};

export const removeContrastData = (item: Product, delayed = false) => {
  const place = placeOf(item);
  if (place >= 0) {
    basket.splice(place, 1);
    tell(item.code, delayed);
  }
};

export const fetchContrastList = () => [...basket];

export const fetchContrastDataCount = () => basket.length;

/** Starts an empty basket. Returns a function that brings the old one back: the list that filled it may still be open below. */
export const resetContrastData = () => {
  const before = basket;
  basket = [];
  return () => {
    basket = before;
    tell('', false);
  };
};
