/*
 * Draws the frames that Scene describes with direct library calls. The constructor uploads the
 * faces and makes a texture for each band, while a text gets its texture when it is first drawn.
 * draw() goes through pictures, texts and bands in this order, and later ones cover earlier ones.
 * All bands are drawn on one Cairo surface, so each is uploaded to its own texture before the next
 * wipes it.
 */
#include "direct_scene.h"

#include "platform/pixel_store.h"
#include "scene.h"

#include <stdexcept>

namespace {

// Round caps reach half the thickness beyond both ends, and a pixel is spare on either side. A
// band 100 long and 10 thick would need 112 pixels: it starts at 6, its caps reach from 1 to 111.
constexpr int BAND_WIDTH = int(Scene::BAND_LENGTH + Scene::BAND_THICKNESS) + 2, BAND_HEIGHT = 92;
// Where the band's start lies on the paper. Half the height leaves the bend 46 pixels of room
// above and below, line thickness included.
constexpr int BAND_LEFT = int(Scene::BAND_THICKNESS / 2) + 1, BAND_TOP = BAND_HEIGHT / 2;

// For colours already multiplied by their alpha, as Cairo stores them: the source is added as it
// is, and the target keeps 1 - alpha. White at half alpha is stored as 0.5 and gives 0.5 on black.
// Ordinary blending would multiply again and give 0.25.
SDL_BlendMode premultipliedBlending() {
    return SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA,
                                      SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                      SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD);
}

SDL_Texture* makeTexture(SDL_Renderer* renderer, int width, int height) {
    SDL_Texture* texture =
        SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, width, height);
    SDL_SetTextureBlendMode(texture, premultipliedBlending());
    SDL_SetTextureScaleMode(texture, SDL_ScaleModeLinear);
    return texture;
}

}  // namespace

DirectScene::DirectScene(SDL_Renderer* renderer, const std::vector<Ref<Pixels>>& faces,
                         const std::string& fontFile)
    : _renderer(renderer),
      _font((TTF_Init(), TTF_OpenFont(fontFile.c_str(), Scene::TEXT_SIZE))),
      _texts(Scene::TEXTS),
      _paper(cairo_image_surface_create(CAIRO_FORMAT_ARGB32, BAND_WIDTH, BAND_HEIGHT)),
      _pen(cairo_create(_paper)) {
    if (!_font) throw std::runtime_error(TTF_GetError());
    for (const Ref<Pixels>& face : faces) {
        Pixels::Store& store = face->store();
        _faces.push_back(makeTexture(renderer, store.width, store.height));
        // The last argument is the length of a row in bytes, four to a pixel.
        SDL_UpdateTexture(_faces.back(), nullptr, store.pixels().data(), store.width * 4);
    }
    for (int i = 0; i < Scene::BANDS; ++i) _bands.push_back(makeTexture(renderer, BAND_WIDTH, BAND_HEIGHT));
    // Puts the origin at the band's start, so that drawBand() can use Scene's coordinates as they
    // are. This and the line settings hold for all bands and are set just once.
    cairo_translate(_pen, BAND_LEFT, BAND_TOP);
    cairo_set_line_width(_pen, Scene::BAND_THICKNESS);
    cairo_set_line_cap(_pen, CAIRO_LINE_CAP_ROUND);
    cairo_set_line_join(_pen, CAIRO_LINE_JOIN_ROUND);
}

DirectScene::~DirectScene() {
    for (const auto* textures : {&_faces, &_texts, &_bands}) {
        for (SDL_Texture* texture : *textures) SDL_DestroyTexture(texture);
    }
    cairo_destroy(_pen);
    cairo_surface_destroy(_paper);
    // The font has to go before TTF_Quit() shuts its library down.
    TTF_CloseFont(_font);
    TTF_Quit();
}

void DirectScene::draw(int frame) {
    for (int i = 0; i < Scene::PICTURES; ++i) {
        const int group = i / Scene::BEHIND_MASK;
        // The clip changes only where a group begins. With 2 masks of 10 pictures it would be set
        // at pictures 0 and 10 and lifted at 20, so that later pictures, texts and bands are drawn
        // in full.
        if (i % Scene::BEHIND_MASK == 0 && group <= Scene::MASKS) {
            const Rect mask = Scene::mask(group);
            const SDL_Rect hole = {int(mask.x), int(mask.y), int(mask.width), int(mask.height)};
            SDL_RenderSetClipRect(_renderer, group < Scene::MASKS ? &hole : nullptr);
        }
        drawPicture(i, frame);
    }
    for (int i = 0; i < Scene::TEXTS; ++i) drawText(i, frame);
    for (int i = 0; i < Scene::BANDS; ++i) drawBand(i, frame);
}

void DirectScene::drawPicture(int index, int frame) {
    const Scene::Place place = Scene::picture(index, frame);
    constexpr float SIZE = float(Scene::PICTURE_SIZE);
    SDL_Texture* face = _faces[index % Scene::KINDS];
    // Rounds to the nearest step: an alpha of 0.5 gives 128.
    const auto shade = uint8_t(place.alpha * 255 + 0.5);
    // Premultiplied colours must fade along with their alpha, or a faint picture would shine too
    // brightly. Pictures of one kind share a texture, which keeps these settings, so they are set
    // anew for each.
    SDL_SetTextureColorMod(face, shade, shade, shade);
    SDL_SetTextureAlphaMod(face, shade);
    // The place is the picture's middle, about which SDL also turns it when no centre is given.
    const SDL_FRect target = {float(place.x) - SIZE / 2, float(place.y) - SIZE / 2, SIZE, SIZE};
    SDL_RenderCopyExF(_renderer, face, nullptr, &target, place.degrees, nullptr, SDL_FLIP_NONE);
}

void DirectScene::drawText(int index, int frame) {
    // A reference, so that a new texture lands in the list. The entries start as null.
    SDL_Texture*& text = _texts[index];
    // The first CHANGING_TEXTS are rendered anew in every frame, the others once, with the words
    // of the frame that first draws them.
    if (index < Scene::CHANGING_TEXTS || !text) {
        if (text) SDL_DestroyTexture(text);
        // Takes the colour apart byte by byte: 0x804020 would give 0x80, 0x40 and 0x20.
        const SDL_Color color = {Scene::TEXT_COLOR >> 16 & 0xff, Scene::TEXT_COLOR >> 8 & 0xff,
                                 Scene::TEXT_COLOR & 0xff, 255};
        SDL_Surface* letters = TTF_RenderUTF8_Blended(_font, Scene::text(index, frame).c_str(), color);
        text = SDL_CreateTextureFromSurface(_renderer, letters);
        SDL_FreeSurface(letters);
    }
    const Point place = Scene::textPlace(index);
    SDL_Rect target = {int(place.x) + 2, int(place.y) + 2, 0, 0};
    SDL_QueryTexture(text, nullptr, nullptr, &target.w, &target.h);
    SDL_RenderCopy(_renderer, text, nullptr, &target);
}

void DirectScene::drawBand(int index, int frame) {
    const Scene::Band band = Scene::band(index, frame);
    // Wipes the last band off the whole paper. OVER must be set again afterwards, or the stroke
    // would erase instead of paint.
    cairo_set_operator(_pen, CAIRO_OPERATOR_CLEAR);
    cairo_paint(_pen);
    cairo_set_operator(_pen, CAIRO_OPERATOR_OVER);
    cairo_set_source_rgb(_pen, (Scene::BAND_COLOR >> 16 & 0xff) / 255.0,
                         (Scene::BAND_COLOR >> 8 & 0xff) / 255.0, (Scene::BAND_COLOR & 0xff) / 255.0);
    cairo_move_to(_pen, 0, 0);
    cairo_line_to(_pen, band.middle.x, band.middle.y);
    cairo_line_to(_pen, Scene::BAND_LENGTH, 0);
    cairo_stroke(_pen);
    // Cairo may hold drawing back; its surface has to be flushed before the bytes are read
    // directly.
    cairo_surface_flush(_paper);
    SDL_UpdateTexture(_bands[index], nullptr, cairo_image_surface_get_data(_paper),
                      cairo_image_surface_get_stride(_paper));
    // Moves the texture so that the band's start, at BAND_LEFT and BAND_TOP within it, falls on
    // band.end.
    const SDL_Rect target = {int(band.end.x) - BAND_LEFT, int(band.end.y) - BAND_TOP, BAND_WIDTH,
                             BAND_HEIGHT};
    SDL_RenderCopy(_renderer, _bands[index], nullptr, &target);
}
