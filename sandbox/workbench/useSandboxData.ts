import { useEffect, useState } from 'react';

export function useSandboxData<T>(name: 'calls' | 'people'): T | undefined {
  const [data, setData] = useState<T>();
  useEffect(() => {
    fetch(`/sandbox/${name}`)
      .then((response) => response.json())
      .then(setData);
  }, [name]);
  return data;
}
