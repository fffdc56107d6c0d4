export default { Vesklume: 'Vesklume' };
