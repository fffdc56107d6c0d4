import { dustPixels } from './dustPixels.ts';
import { DUST_SPOTS, type FilmRecipe } from './filmRecipe.ts';
import { leakCoverage } from './leakCoverage.ts';

// The GPU implementation of the film look, for opaque rows. One WebGL context serves all photos of
// a page or a worker, because browsers drop the oldest context after sixteen. It renders to a
// texture instead of its canvas, so the rows come out top first in every browser.

const COVER_TARGET = `#version 300 es
void main() {
  vec2 corner = vec2((gl_VertexID << 1) & 2, gl_VertexID & 2);
  gl_Position = vec4(corner * 2.0 - 1.0, 0.0, 1.0);
}`;

const DEVELOP = `#version 300 es
precision highp float;
precision highp sampler2D;

uniform sampler2D picture;
uniform sampler2D coverage; // of the two leaks: row 0 for the columns, row 1 for the rows
uniform int top;
uniform mat3 matrix;
uniform vec3 offset;
uniform vec4 tint;
uniform vec2 middle;
uniform vec2 radiiPerPixel;
uniform float vignette;
uniform vec4 leaks[2];
uniform int specks; // of dust, as many as touch these rows
uniform vec4 speckEdges[${DUST_SPOTS}]; // left, top, right, bottom
uniform float speckOpacity[${DUST_SPOTS}];
out vec4 developed;

vec3 softLight(vec3 below, vec3 source) {
  vec3 dark = ((16.0 * below - 12.0) * below + 4.0) * below;
  vec3 lit = mix(sqrt(below), dark, vec3(lessThanEqual(below, vec3(0.25))));
  vec3 change = mix(lit - below, below * (1.0 - below), vec3(lessThanEqual(source, vec3(0.5))));
  return below + (2.0 * source - 1.0) * change;
}

void main() {
  ivec2 pixel = ivec2(gl_FragCoord.xy);
  vec3 color = clamp(matrix * texelFetch(picture, pixel, 0).rgb + offset, 0.0, 1.0);
  color = mix(color, softLight(color, tint.rgb), tint.a);
  vec2 place = gl_FragCoord.xy + vec2(0, top);
  color *= 1.0 - vignette * min(1.0, length((place - middle) * radiiPerPixel));
  vec2 covered = texelFetch(coverage, ivec2(pixel.x, 0), 0).rg
    * texelFetch(coverage, ivec2(pixel.y + top, 1), 0).rg;
  color = mix(color, leaks[0].rgb, leaks[0].a * covered.r);
  color = mix(color, leaks[1].rgb, leaks[1].a * covered.g);
  for (int i = 0; i < specks; i++) {
    vec4 edges = speckEdges[i];
    vec2 share = max(min(place + 0.5, edges.zw) - max(place - 0.5, edges.xy), 0.0);
    color *= 1.0 - speckOpacity[i] * share.x * share.y;
  }
  developed = vec4(color, 1.0);
}`;

interface FilmContext {
  gl: WebGL2RenderingContext;
  uniform(name: string): WebGLUniformLocation | null;
}

/** Undefined until the first photo, and null when there is no GPU. */
let shared: FilmContext | null | undefined;

/** Develops opaque rows in place, the first row being `top`. */
export type ShadeRows = (pixels: Uint8ClampedArray, top: number) => boolean;

/**
 * Prepares the shared context for one photo; the next call takes it over. Returns undefined when
 * there is no GPU or the picture is too large for it. If the context is lost, the returned function
 * leaves the rows unchanged and returns false.
 */
export function createFilmShader(
  recipe: FilmRecipe,
  width: number,
  height: number,
): ShadeRows | undefined {
  if (shared === undefined || shared?.gl.isContextLost()) shared = openContext();
  if (!shared) return undefined;
  const { gl, uniform } = shared;
  const longest = Math.max(width, height);
  if (longest > gl.getParameter(gl.MAX_TEXTURE_SIZE)) return undefined;

  const [rr, rg, rb, , r0, gr, gg, gb, , g0, br, bg, bb, , b0] = recipe.matrix;
  gl.uniformMatrix3fv(uniform('matrix'), false, [rr, gr, br, rg, gg, bg, rb, gb, bb]);
  gl.uniform3f(uniform('offset'), r0, g0, b0);
  gl.uniform4fv(uniform('tint'), recipe.cast);
  gl.uniform2f(uniform('middle'), width / 2, height / 2);
  gl.uniform2f(
    uniform('radiiPerPixel'),
    recipe.width / width / recipe.vignetteRadius,
    recipe.height / height / recipe.vignetteRadius,
  );
  gl.uniform1f(uniform('vignette'), recipe.vignette);

  const coverage = new Float32Array(longest * 4);
  const colors = new Float32Array(8);
  recipe.leaks.forEach((leak, index) => {
    const { columns, rows } = leakCoverage(leak, recipe, width, height);
    columns.forEach((share, x) => {
      coverage[x * 2 + index] = share;
    });
    rows.forEach((share, y) => {
      coverage[(longest + y) * 2 + index] = share;
    });
    colors.set(leak.color, index * 4);
  });
  gl.uniform4fv(uniform('leaks'), colors);
  gl.activeTexture(gl.TEXTURE1);
  gl.texImage2D(gl.TEXTURE_2D, 0, gl.RG32F, longest, 2, 0, gl.RG, gl.FLOAT, coverage);
  gl.activeTexture(gl.TEXTURE0);

  const dust = dustPixels(recipe, width, height);

  return (pixels, top) => {
    const rows = pixels.length / 4 / width;
    const specks = dust.filter((speck) => speck.bottom > top && speck.top < top + rows);
    gl.uniform1i(uniform('specks'), specks.length);
    if (specks.length > 0) {
      const edges = specks.flatMap(({ left, top, right, bottom }) => [left, top, right, bottom]);
      gl.uniform4fv(uniform('speckEdges'), edges);
      gl.uniform1fv(
        uniform('speckOpacity'),
        specks.map(({ opacity }) => opacity),
      );
    }
    const { RGBA, RGBA8, UNSIGNED_BYTE } = gl;
    gl.renderbufferStorage(gl.RENDERBUFFER, RGBA8, width, rows);
    gl.texImage2D(gl.TEXTURE_2D, 0, RGBA8, width, rows, 0, RGBA, UNSIGNED_BYTE, pixels);
    gl.uniform1i(uniform('top'), top);
    gl.viewport(0, 0, width, rows);
    gl.drawArrays(gl.TRIANGLES, 0, 3);
    gl.readPixels(0, 0, width, rows, RGBA, UNSIGNED_BYTE, pixels);
    return !gl.isContextLost();
  };
}

function openContext(): FilmContext | null {
  const gl = createCanvas()?.getContext('webgl2', { antialias: false, depth: false }) as
    | WebGL2RenderingContext
    | null
    | undefined;
  if (!gl || isSoftware(gl)) return null;
  const program = gl.createProgram();
  for (const [type, source] of [
    [gl.VERTEX_SHADER, COVER_TARGET],
    [gl.FRAGMENT_SHADER, DEVELOP],
  ] as const) {
    const shader = gl.createShader(type);
    if (!shader) return null;
    gl.shaderSource(shader, source);
    gl.compileShader(shader);
    gl.attachShader(program, shader);
  }
  gl.linkProgram(program);
  if (!gl.getProgramParameter(program, gl.LINK_STATUS)) return null;
  // biome-ignore lint/correctness/useHookAtTopLevel: a call of WebGL, not a React hook
  gl.useProgram(program);

  const places = new Map<string, WebGLUniformLocation | null>();
  const uniform = (name: string) => {
    const place = places.get(name) ?? gl.getUniformLocation(program, name);
    places.set(name, place);
    return place;
  };
  ['picture', 'coverage'].forEach((name, unit) => {
    gl.uniform1i(uniform(name), unit);
    gl.activeTexture(gl.TEXTURE0 + unit);
    gl.bindTexture(gl.TEXTURE_2D, gl.createTexture());
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MIN_FILTER, gl.NEAREST);
    gl.texParameteri(gl.TEXTURE_2D, gl.TEXTURE_MAG_FILTER, gl.NEAREST);
  });
  gl.bindFramebuffer(gl.FRAMEBUFFER, gl.createFramebuffer());
  const target = gl.createRenderbuffer();
  gl.bindRenderbuffer(gl.RENDERBUFFER, target);
  gl.framebufferRenderbuffer(gl.FRAMEBUFFER, gl.COLOR_ATTACHMENT0, gl.RENDERBUFFER, target);
  return { gl, uniform };
}

/** With software WebGL, the CPU loop is faster and starts sooner. */
function isSoftware(gl: WebGL2RenderingContext): boolean {
  const names = gl.getExtension('WEBGL_debug_renderer_info');
  const name = names && gl.getParameter(names.UNMASKED_RENDERER_WEBGL);
  return /swiftshader|llvmpipe|basic render/i.test(String(name));
}

/**
 * On the page this uses a canvas element, because not every browser supports WebGL on
 * OffscreenCanvas.
 */
function createCanvas(): HTMLCanvasElement | OffscreenCanvas | undefined {
  if (typeof document !== 'undefined') return document.createElement('canvas');
  if (typeof OffscreenCanvas !== 'undefined') return new OffscreenCanvas(1, 1);
  return undefined;
}
