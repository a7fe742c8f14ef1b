import {type ComponentType, useEffect, useState} from 'react';
export const Lazy = () => {
  const [S, set] = useState<ComponentType>();
  useEffect(() => {
    import('./Shown').then((m) => set(() => m.Shown));
  }, []);
  return S ? <S /> : null;
};
