using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Gear that crews carry about. Each piece is built standing at the given position.</summary>
internal static class Stowage
{
    extension(MeshBuilder model)
    {
        public void Jerrycan(float x, float y, float z, uint colour, float turn = 0)
        {
            using (model.At(x, y, z, yaw: turn))
            {
                model.Of(Fittings.Enamel(colour)).Box(0, 0.18f, 0, 0.28f, 0.36f, 0.14f, 0.025f);
                model.Box(0, 0.18f, 0, 0.17f, 0.22f, 0.16f, 0);
                model.Of(Surfaces.Dark).Tube(0.016f, new(-0.09f, 0.35f, 0), new(-0.07f, 0.41f, 0), new(0.04f, 0.41f, 0), new(0.05f, 0.35f, 0));
                model.Drum(Axis.Y, 0.095f, 0.375f, 0, 0.028f, 0.05f, 0);
            }
        }

        /// <summary>A box of the current surface under two straps.</summary>
        public void Crate(float x, float y, float z, float width, float height, float length, float turn = 0)
        {
            using (model.At(x, y + height / 2, z, yaw: turn))
            {
                model.Box(0, 0, 0, width, height, length, 0.025f);
                model.Box(0, height * 0.3f, 0, width + 0.025f, 0.035f, length + 0.025f, 0);
                model.Both(_ => model.Of(Surfaces.Rubber).Box(width * 0.28f, 0, 0, 0.05f, height + 0.02f, length + 0.04f, 0));
            }
        }

        /// <summary>A roll of the current surface, strapped down across the model.</summary>
        public void Bedroll(float x, float y, float z, float length, float radius = 0.12f)
        {
            model.Drum(Axis.X, x, y + radius, z, radius, length, 0.04f);
            foreach (float strap in Forms.Steps(-0.3f, 0.3f, 2))
                model.Of(Surfaces.Rubber).Drum(Axis.X, x + strap * length, y + radius, z, radius + 0.01f, 0.05f, 0);
        }

        /// <summary>A drum of the current surface with two hoops, positioned by its centre.</summary>
        public void Cask(Axis axis, float x, float y, float z, float radius, float length)
        {
            model.Drum(axis, x, y, z, radius, length, radius * 0.16f);
            if (model.IsFar)
                return;

            foreach (float share in Forms.Steps(-0.27f, 0.27f, 2))
            {
                var hoop = new Vector3(x, y, z);
                hoop[(int)axis] += share * length;
                model.Of(Surfaces.Gunmetal).Drum(axis, hoop.X, hoop.Y, hoop.Z, radius + 0.012f, 0.045f, 0);
            }
        }

        /// <summary>A spare wheel that lies on a patch.</summary>
        public void SpareWheel(Patch patch, float radius = 0.32f)
        {
            if (model.IsFar)
                return;

            using (model.On(patch))
            using (model.At(0, 0, 0, pitch: 90, scale: radius))
            {
                model.Of(Surfaces.Rubber).Lathe([new(0.85f, 0), new(1, 0.14f), new(1, 0.48f), new(0.85f, 0.62f), new(0.55f, 0.55f)], 0, 18);
                model.Around(Axis.Y, 12, () => model.Box(0, 0.31f, 1, 0.26f, 0.5f, 0.12f, 0));
                model.Of(Surfaces.Trim).Lathe(
                    [new(0.56f, 0.56f), new(0.46f, 0.4f), new(0.22f, 0.42f), new(0.18f, 0.56f), new(0, 0.56f)], 0, 14);
            }
        }

        /// <summary>A swallow-tailed flag of the current surface on a staff that leans back.</summary>
        public void Pennant(float x, float y, float z, float height)
        {
            using (model.At(x, y, z, pitch: -20))
            {
                float low = height - 0.32f;
                model.Extrude(
                    Axis.X, [new(0, low), new(0, height), new(-0.6f, height), new(-0.4f, low + 0.16f), new(-0.6f, low)], -0.01f, 0.01f, 0);
                model.Of(Surfaces.Dark).Rail(0.018f, Vector3.Zero, new(0, height, 0));
                model.Of(Surfaces.Brass).Spike(new(0, height, 0), new(0, height + 0.2f, 0), 0.04f);
            }
        }

        /// <summary>A rough lump of the current surface, positioned by its centre, which also seeds its shape.</summary>
        public void Boulder(float x, float y, float z, float size)
        {
            float luck = Noise.Hash((int)(x * 50), (int)(z * 50), (int)(y * 50));
            var stone = model.Surface;
            using (model.At(x, y, z, luck * 30 - 15, luck * 720, scale: size))
                model.Of(stone.Tint(Rgb.Scale(stone.Colour, 0.75f + luck * 0.5f))).Taper(
                    0, 0, 0, 1.1f, 0.7f, 0.9f, 0.7f, 0.6f, 0.08f, model.IsFolded ? 0 : 0.14f);
            model.Surface = stone;
        }
    }
}
