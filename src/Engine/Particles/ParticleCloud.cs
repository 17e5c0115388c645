/*
 * Keeps the live particles packed in the first count slots of an array, moves them by time steps
 * and turns them into textured quads. Start only arms the emitter; each Advance first emits what
 * is due, then ages and moves the particles, new ones included. Fill reads the state into a mesh
 * and changes none of it.
 */
using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>Particles under way. It draws from the generator of the views, so that battles stay the same with and without it.</summary>
internal sealed class ParticleCloud(ParticleData data)
{
    private Particle[] particles = new Particle[32];
    private int count;
    private float time;
    private float owed;   // particles that are due, and a part of the next one
    private bool isEmitting;

    public bool IsAlive => isEmitting || count > 0;

    public void Start()
    {
        count = 0;
        time = 0;
        // The burst is only owed here; its particles appear in the first Advance.
        owed = data.Burst;
        isEmitting = true;
    }

    /// <summary>Brings no new ones; those under way end in their time.</summary>
    public void Stop() => isEmitting = false;

    public void Clear()
    {
        count = 0;
        isEmitting = false;
    }

    public void Advance(float seconds)
    {
        if (isEmitting)
            EmitFor(seconds);
        // Drag is the share of velocity kept per second, so the power suits any step: 0.25 over
        // half a second keeps 0.5.
        var drag = MathF.Pow(data.Drag, seconds);
        // Runs backwards because a dead particle's slot takes the last one, which has already been
        // moved in this step.
        for (var i = count - 1; i >= 0; i--)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
            {
                particle = particles[--count];
                continue;
            }
            particle.Velocity = (particle.Velocity + data.Gravity * seconds) * drag;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
        }
    }

    public void Fill(Mesh mesh, float scale)
    {
        if (Sprites.Find(data.Sprite) is not { } sprite)
            return;
        Span<Vertex> corners = stackalloc Vertex[4];
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            var share = particle.Age / particle.Life;
            var color = Color.Lerp(data.From, data.To, share).Premultiplied();
            if (data.Additive)
                color &= 0xFFFFFF;   // without alpha it covers nothing
            var (sin, cos) = MathF.SinCos(particle.Angle * MathF.PI / 180);
            // Size 10 with Growth 3 is 20 wide at half its life, so half is 10 before scale.
            var half = particle.Size * (1 + (data.Growth - 1) * share) / 2 * scale;
            var (across, up) = (new Vector2(cos, sin) * half, new Vector2(-sin, cos) * half);
            var middle = particle.Position * scale;
            var uv = sprite.Uv;
            corners[0] = new Vertex(middle - across - up, new Vector2(uv.Min.X, uv.Max.Y), color);
            corners[1] = new Vertex(middle - across + up, uv.Min, color);
            corners[2] = new Vertex(middle + across + up, new Vector2(uv.Max.X, uv.Min.Y), color);
            corners[3] = new Vertex(middle + across - up, uv.Max, color);
            mesh.AddQuad(sprite.Texture, corners);
        }
    }

    private static float Draw(Vector2 range) => Dice.Views.Next(range.X, range.Y);

    private void EmitFor(float seconds)
    {
        time += seconds;
        // The fraction carries over: Rate 50 for 0.03 seconds owes 1.5, so one comes now and 0.5
        // waits.
        owed += data.Rate * seconds;
        for (; owed >= 1; owed--)
            Emit();
        // Without a duration a positive rate emits until Stop or Clear, while a zero rate ends
        // after the burst.
        isEmitting = data.Duration <= 0 ? data.Rate > 0 : time < data.Duration;
    }

    private void Emit()
    {
        if (count == particles.Length)
            Array.Resize(ref particles, count * 2);
        var (sin, cos) = MathF.SinCos(Draw(data.Angle) * MathF.PI / 180);
        var half = data.Area / 2;
        // Life has a floor because Fill divides by it. Angle starts at zero; data.Angle only turns
        // the direction of flight.
        particles[count++] = new Particle
        {
            Position = new Vector2(Dice.Views.Next(-half.X, half.X), Dice.Views.Next(-half.Y, half.Y)),
            Velocity = new Vector2(cos, sin) * Draw(data.Speed),
            Life = Math.Max(0.01f, Draw(data.Life)),
            Size = Draw(data.Size),
            Spin = Draw(data.Spin),
        };
    }

    private struct Particle
    {
        public Vector2 Position, Velocity;
        public float Age, Life, Size, Angle, Spin;
    }
}
