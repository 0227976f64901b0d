using Brakmoor.Engine.Modelling;

namespace Brakmoor.Client.Content;

/// <summary>Building blocks for weapons. All point along z and use the current surface, unless they set their own.</summary>
internal static class GunParts
{
    private const float ShortestRingFromAfar = 0.1f;

    extension(MeshBuilder gun)
    {
        /// <summary>A housing with cut corners around the bore.</summary>
        public Shell Breech(float rear, float front, float halfWidth, float halfHeight)
        {
            float cut = halfHeight * 0.45f;
            Vector2[] outline =
            [
                new(rear + cut, -halfHeight), new(front - cut, -halfHeight), new(front, cut - halfHeight), new(front, halfHeight - cut),
                new(front - cut * 1.6f, halfHeight), new(rear + cut, halfHeight), new(rear, halfHeight - cut), new(rear, cut - halfHeight),
            ];
            return gun.Shell(outline, halfWidth);
        }

        /// <summary>A case with eight sides, whose far end may be smaller.</summary>
        public void Case(float y, float halfWidth, float halfHeight, float rear, float front, float endScale = 1)
        {
            float cut = MathF.Min(halfWidth, halfHeight) * 0.42f;
            Vector2[] right =
            [
                new(halfWidth - cut, y - halfHeight), new(halfWidth, y - halfHeight + cut),
                new(halfWidth, y + halfHeight - cut), new(halfWidth - cut, y + halfHeight),
            ];
            gun.Extrude(
                Axis.Z, [.. right, .. right.Reverse().Select(point => point with { X = -point.X })], rear, front,
                0.014f, endScale, new(0, y));
        }

        /// <summary>A tube with a dark mouth. It is kept at all levels of detail, since it shows where the weapon points.</summary>
        public void Barrel(float x, float y, float rear, float front, float radius)
        {
            gun.Rail(radius, new(x, y, rear), new(x, y, front));
            if (gun.IsFar)
                return;

            var metal = gun.Surface;
            gun.Of(Surfaces.Dark).Disc(x, y, front + 0.003f, radius * 0.72f);
            gun.Surface = metal;
        }

        /// <summary>A flat round face that points forwards.</summary>
        public void Disc(float x, float y, float z, float radius) => gun.Spindle(x, y, new(radius, z), new(0, z));

        /// <summary>Rings at even steps along the bore.</summary>
        public void Rings(float first, float last, int count, float radius, float length = 0.04f, float x = 0, float y = 0)
        {
            if (gun.IsFar && length < ShortestRingFromAfar)
                return;

            foreach (float z in Forms.Steps(first, last, count))
                gun.Drum(Axis.Z, x, y, z, radius, length, 0, sides: 12);
        }

        /// <summary>A mouth that flares from one radius to another, dark inside.</summary>
        public void Flare(float x, float y, float rear, float front, float throat, float mouth)
        {
            var metal = gun.Surface;
            float waist = float.Lerp(rear, front, 0.55f);
            gun.Spindle(x, y, new(throat, rear), new(float.Lerp(throat, mouth, 0.3f), waist), new(mouth, front), new(mouth - 0.02f, front));
            gun.Of(Surfaces.Dark).Spindle(x, y, new(mouth - 0.02f, front), new(0, waist));
            gun.Surface = metal;
        }

        /// <summary>A block at the muzzle with slots in its sides.</summary>
        public void Brake(float front, float halfWidth, float halfHeight, float length)
        {
            gun.Of(Surfaces.Gunmetal).Case(0, halfWidth, halfHeight, front - length, front);
            gun.Of(Surfaces.Dark).Disc(0, 0, front + 0.003f, halfHeight * 0.6f);
            foreach (var slot in Patch.Flank(halfWidth, 0, front - length / 2, length * 0.85f, halfHeight).Columns(3, 0.55f))
                gun.Both(_ => gun.Coat(slot));
        }

        /// <summary>A bottle with round ends and a brass valve in front.</summary>
        public void Bottle(float x, float y, float rear, float front, float radius)
        {
            float dome = radius * 0.7f;
            gun.Spindle(
                x, y, new(0, rear), new(dome, rear + dome * 0.3f),
                new(radius, rear + dome), new(radius, front - dome), new(dome, front - dome * 0.3f), new(0, front));
            gun.Of(Surfaces.Gunmetal).Rings(rear + dome + 0.03f, front - dome - 0.03f, 2, radius + 0.008f, 0.035f, x, y);
            gun.Of(Surfaces.Brass).Drum(Axis.Z, x, y, front + 0.02f, 0.03f, 0.06f, 0);
        }

        /// <summary>Cartridges side by side along a bow of (x, y) points.</summary>
        public void Belt(float z, IEnumerable<Vector2> bow)
        {
            foreach (var round in bow)
                gun.Of(Surfaces.Brass).Bar(0.02f, 5, [new(round, z - 0.08f), new(round, z + 0.08f)]);
        }

        /// <summary>A rocket's nose that sticks out of a tube.</summary>
        public void Warhead(float x, float y, float z, float radius, Surface nose)
        {
            if (!gun.IsFar)
                gun.Of(Surfaces.Dark).Disc(x, y, z + 0.004f, radius * 1.2f);
            gun.Of(nose).Spindle(x, y, new(radius, z), new(radius * 0.75f, z + radius), new(0, z + radius * 1.9f));
        }

        /// <summary>A whole rocket with its fins.</summary>
        public void Rocket(float x, float y, float rear, float front, float radius, Surface nose)
        {
            float neck = front - radius * 3.2f;
            using (gun.At(x, y, 0))
            {
                gun.Barrel(0, 0, rear, neck, radius);
                gun.Of(nose).Spindle(0, 0, new(radius, neck), new(radius * 0.8f, neck + radius * 1.5f), new(0, front));
                Vector2[] fin = [new(rear - 0.03f, radius * 2), new(rear, 0), new(rear + radius * 4, 0), new(rear + radius, radius * 2)];
                gun.Around(Axis.Z, 4, () => gun.Extrude(Axis.X, fin, -0.007f, 0.007f, 0), start: 45);
            }
        }

        /// <summary>A small telescope on a foot.</summary>
        public void Scope(float x, float y, float z, float length = 0.3f)
        {
            gun.Of(Surfaces.Dark).Box(x, y + 0.02f, z, 0.04f, 0.08f, length * 0.4f, 0);
            gun.Drum(Axis.Z, x, y + 0.08f, z, 0.035f, length, 0, 0.048f, 8);
            gun.Of(Surfaces.TeamLight).Disc(x, y + 0.08f, z + length / 2 + 0.003f, 0.036f);
        }

        /// <summary>A domed, glowing lens that faces forwards.</summary>
        public void Lens(float x, float y, float z, float radius, Surface light) =>
            gun.Of(light).Spindle(x, y, new(radius, z), new(radius * 0.6f, z + radius * 0.25f), new(0, z + radius * 0.35f));
    }

    /// <summary>A glowing surface in a fixed colour.</summary>
    public static Surface Glow(uint colour) => new(colour, Gloss: 0.6f, Glow: 0.35f);
}
