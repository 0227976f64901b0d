using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Details for a <see cref="Patch"/>. Each may change the builder's surface, unless it is made of that surface.</summary>
internal static class Facings
{
    /// <summary>Lifts paint off the face below it to prevent z-fighting (m).</summary>
    private const float Film = 0.007f;

    public static readonly Surface Warning = new(0xe8b21c, Gloss: 0.4f);
    public static readonly Surface Chalk = new(0xd8d2c2, Gloss: 0.3f);

    extension(MeshBuilder model)
    {
        /// <summary>Moves the builder to the centre of a patch, with z along its normal and y up it.</summary>
        public MeshBuilder.Scope On(Patch patch)
        {
            var up = (patch.At(0, 1) - patch.At(0, 0)).Normalized();
            var right = Vector3.Cross(up, patch.Normal);
            return model.At(Matrix4x4.Create(new Vector4(right, 0), new(up, 0), new(patch.Normal, 0), new(patch.Centre, 1)));
        }

        /// <summary>A coat of the current surface.</summary>
        public void Coat(Patch patch) => model.Face(patch.Normal, patch.Lifted(Film).Corners());

        /// <summary>A raised field of the current surface; from afar only its face.</summary>
        public void Slab(Patch patch, float thickness = 0.035f)
        {
            if (model.IsFolded)
            {
                if (MathF.Min(patch.Width, patch.Height) > model.Smallest * 0.6f)
                    model.Face(patch.Normal, patch.Lifted(thickness).Corners());
                return;
            }

            float slope = MathF.Min(thickness * 0.4f, MathF.Min(patch.Width, patch.Height) * 0.2f);
            model.Loft([patch.Lifted(-0.01f).Corners(), patch.Inset(slope).Lifted(thickness).Corners()], thickness > 0.03f ? 0.01f : 0);
        }

        /// <summary>Armour of the current surface, bolted on at its corners.</summary>
        /// <returns>Its outer face.</returns>
        public Patch Plate(Patch patch, float thickness = 0.04f)
        {
            var plate = model.Surface;
            var face = patch.Inset(thickness * 0.4f).Lifted(thickness);
            model.Slab(patch, thickness);
            foreach (var corner in face.Inset(0.045f).Corners())
                model.Of(Surfaces.Steel).Rivet(corner, face.Normal);
            model.Surface = plate;
            return face;
        }

        public void Rivet(Vector3 place, Vector3 normal, float radius = 0.02f)
        {
            using (model.Along(place, place + normal))
            using (model.At(0, 0, 0, pitch: 90))
                model.Lathe([new(radius, 0), new(0, radius * 0.8f)], 0, 5);
        }

        /// <summary>Raised ribs of the current surface, side by side.</summary>
        public void Ribs(Patch patch, int count, float filled = 0.3f, float thickness = 0.03f)
        {
            foreach (var rib in patch.Columns(count, filled))
                model.Slab(rib, thickness);
        }

        /// <summary>Panes of glass in a dark frame.</summary>
        public void Window(Patch patch, int panes = 1)
        {
            model.Of(Surfaces.Dark).Slab(patch, 0.014f);
            foreach (var pane in patch.Columns(panes, 1))
                model.Of(Surfaces.Glass).Coat(pane.Inset(0.025f).Lifted(0.014f));
        }

        /// <summary>A window behind armoured slats.</summary>
        public void Shutter(Patch patch, int slats, Surface slat)
        {
            model.Window(patch);
            foreach (var row in patch.Lifted(0.025f).Rows(slats, 0.3f))
                model.Of(slat).Slab(row, 0.025f);
            model.Ribs(patch.Lifted(0.03f), 2, 0.07f);
        }

        /// <summary>A dark opening with level slats.</summary>
        public void Louvres(Patch patch, int slats, Surface? slat = null)
        {
            model.Of(Surfaces.Dark).Coat(patch);
            foreach (var row in patch.Middle(0.96f).Rows(slats, 0.5f))
                model.Of(slat ?? Surfaces.Gunmetal).Slab(row, 0.028f);
        }

        /// <summary>A dark opening with upright bars.</summary>
        public void Grille(Patch patch, int bars, Surface? bar = null)
        {
            model.Of(Surfaces.Dark).Coat(patch);
            model.Of(bar ?? Surfaces.Steel).Ribs(patch, bars, 0.42f);
        }

        /// <summary>A lens in a housing.</summary>
        public void Light(Patch patch, Surface light)
        {
            model.Of(Surfaces.Dark).Slab(patch, 0.025f);
            model.Of(light).Coat(patch.Inset(0.018f).Lifted(0.025f));
        }

        /// <summary>Yellow and black stripes.</summary>
        public void Hazard(Patch patch)
        {
            model.Of(Surfaces.Dark).Coat(patch);
            int count = Math.Max(2, (int)(patch.Width / 0.24f));
            using (model.On(patch))
                model.Stripes(0, 0, Film * 2, patch.Width * 0.96f, patch.Height * 0.9f, count, Warning);
        }

        /// <summary>Text as large as the patch allows. Do not use it in a mirrored part: for the left flank, mirror the patch.</summary>
        public void Lettering(Patch patch, string text, Surface paint)
        {
            float height = MathF.Min(patch.Height * 0.74f, patch.Width / text.Length * 1.1f);
            using (model.On(patch))
                model.Stencil(text, 0, 0, Film * 2, height, paint);
        }

        /// <summary>The same text on both flanks.</summary>
        public void Numbers(Patch flank, string text, Surface paint)
        {
            model.Lettering(flank, text, paint);
            model.Lettering(flank.Mirrored, text, paint);
        }

        /// <summary>Chevrons of the current surface, one above the other, that point up the patch.</summary>
        public void Chevrons(Patch patch, int count)
        {
            foreach (var row in patch.Lifted(Film).Rows(count, 1))
            {
                model.Face(row.Normal, row.At(-1, 0), row.At(0, 0.5f), row.At(0, 1), row.At(-1, 0.5f));
                model.Face(row.Normal, row.At(1, 0), row.At(0, 0.5f), row.At(0, 1), row.At(1, 0.5f));
            }
        }

        /// <summary>Lozenges of the current surface, tip to tip up the patch.</summary>
        public void Lozenges(Patch patch, int count)
        {
            foreach (var row in patch.Lifted(Film).Rows(count, 1))
                model.Face(row.Normal, row.At(0, 0), row.At(1, 0.5f), row.At(0, 1), row.At(-1, 0.5f));
        }

        /// <summary>A chequerboard in the current surface.</summary>
        public void Chequers(Patch patch, int columns, int rows = 2)
        {
            foreach (var (row, band) in patch.Rows(rows, 1).Index())
            {
                foreach (var square in band.Columns(columns, 1).Where((_, column) => (row + column) % 2 == 0))
                    model.Coat(square);
            }
        }
    }
}
