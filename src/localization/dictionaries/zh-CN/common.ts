export default { Vesklume: '岚册' };
