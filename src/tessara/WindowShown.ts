import {createContext} from 'react';

/** Whether the `ModalWindow` around a view is shown already, and isn't closing yet. Undefined for a view that is in none. */
export const WindowShown = createContext<boolean | undefined>(undefined);
