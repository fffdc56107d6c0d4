/** The part of the clipping library that the artwork uses. */
declare module 'clipper-lib' {
  export type Polygon = { X: number; Y: number }[];
  const ClipperLib: {
    Clipper: new () => {
      AddPaths(paths: Polygon[], type: number, closed: boolean): void;
      Execute(operation: number, result: Polygon[], subject: number, clip: number): void;
    };
    ClipperOffset: new (
      miterLimit: number,
      arcTolerance: number,
    ) => {
      AddPaths(paths: Polygon[], join: number, end: number): void;
      Execute(result: Polygon[], delta: number): void;
    };
    Paths: new () => Polygon[];
    ClipType: { ctIntersection: number; ctUnion: number; ctDifference: number };
    PolyType: { ptSubject: number; ptClip: number };
    PolyFillType: { pftNonZero: number };
    JoinType: { jtRound: number };
    EndType: { etClosedPolygon: number };
  };
  export default ClipperLib;
}
