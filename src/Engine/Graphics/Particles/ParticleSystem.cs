/*
 * Simulates short-lived sprites on the CPU and draws them as quads. Play starts a run, and each
 * frame OnUpdate calls Advance, which first pays out new particles through Add and then lets Move
 * age, shift and remove them. Particles live in the first count places of one array, in no lasting
 * order. Move also measures the rectangle around them, which the base class uses to decide whether
 * Draw is called. With staysInWorld, positions are world positions from birth; otherwise they are
 * relative to the object and placed when drawn.
 */
using System.Numerics;

namespace Marrowby.Engine;

/// <summary>
/// Many small sprites that are born, fly and fade. Values written as two numbers are the least and the most; each particle
/// draws its own. Lengths are units of its object, directions degrees: 0 to the right, 90 up.
/// </summary>
public sealed class ParticleSystem : Renderer
{
    /// <summary>
    /// Position and Speed are in world units if staysInWorld was set at birth, else in the object's
    /// own. Phase, from 0 to a full turn in radians, both shifts the sway and picks the sprite.
    /// </summary>
    private struct Particle
    {
        public Vector2 Position, Speed;
        public float Age, Lifetime, Size, Turn, Spin, Phase;
        public Color Color;
    }

    [Authored("What a particle looks like; several: each takes one of them.")] private List<Sprite> sprites = [];

    [Authored("Seconds for which new ones come.")] private float duration = 1;
    [Authored("Begins anew when the time is over.")] private bool loops;
    [Authored("Begins whenever its object becomes active.")] private bool playsAtOnce = true;
    [Authored("Is in full swing from the first moment; only for what loops.")] private bool startsFull;
    [Authored("How many come in a second.")] private float rate;
    [Authored("How many come at once at the beginning.")] private int burst;
    [Authored("How many there are at most.")] private int most = 200;

    [Authored("Seconds that a particle lives.")] private Vector2 lifetime = Vector2.One;
    [Authored("Width and height of the rectangle in which they are born.")] private Vector2 area;
    [Authored("Radius of the circle in which they are born.")] private float radius;
    [Authored("Where they fly.")] private Vector2 direction = new(0, 360);
    [Authored("Units a second at birth.")] private Vector2 speed;
    [Authored("What draws them along, in units a second, every second.")] private Vector2 pull;
    [Authored("Share of the speed that is lost in a second.")] private float drag;
    [Authored("How far they sway from side to side.")] private float sway;
    [Authored("How often they sway in a second.")] private float swayRate = 0.5f;

    [Authored("Size as a multiple of the sprite's own.")] private Vector2 size = Vector2.One;
    [Authored("Degrees at birth.")] private Vector2 turn;
    [Authored("Degrees a second.")] private Vector2 spin;
    [Authored("Colour of some ...")] private Color color = Color.White;
    [Authored("... and of others; what lies between is possible too.")] private Color otherColor = Color.White;
    [Authored("Size over a life from 0 to 1.", Optional = true)] private Curve? sizeOverLife;
    [Authored("Alpha over a life from 0 to 1.", Optional = true)] private Curve? alphaOverLife;
    [Authored("Those that have been born stay behind when the object moves.")] private bool staysInWorld;

    /// <summary>
    /// One sequence serves every system, so an extra draw in one changes what the others get
    /// afterwards. The fixed seed makes a run repeatable as long as the draws come in the same
    /// order.
    /// </summary>
    private static Random dice = new(17);

    /// <summary>
    /// Only the first count entries are alive; what lies behind them is left over and gets
    /// overwritten.
    /// </summary>
    private Particle[] particles = [];
    private int count;
    /// <summary>
    /// Seconds since the run or its latest round began, and the part of a particle that is owed but
    /// not yet born.
    /// </summary>
    private float time, debt;
    private Box reach;

    /// <summary>New particles are coming.</summary>
    public bool IsEmitting { get; private set; }

    /// <summary>True while new ones come or old ones still show.</summary>
    public bool IsAlive => IsEmitting || count > 0;

    public int Count => count;

    /// <summary>The least and the most seconds that a particle lives.</summary>
    public Vector2 Lifetime
    {
        get => lifetime;
        set => lifetime = value;
    }

    public float Duration
    {
        get => duration;
        set => duration = value;
    }

    public bool Loops
    {
        get => loops;
        set => loops = value;
    }

    public float Rate
    {
        get => rate;
        set => rate = value;
    }

    /// <summary>Lets the same particles come again as after the start of the program.</summary>
    public static void Restart() => dice = new(17);

    /// <summary>Begins from the start. Particles of the last time go on.</summary>
    public void Play()
    {
        DemandAlive();
        IsEmitting = true;
        time = 0;
        debt = loops ? Any() : 0; // Many that begin together would otherwise all glitter at the same moment.
        Burst();
        if (!startsFull)
        {
            return;
        }

        // Plays through the longest lifetime in steps of a tenth of a second before anything is
        // shown. With lifetimes up to 1 s that is ten steps, and a rate of 20 brings about 20
        // births. The steps count towards duration as well.
        for (var past = 0f; past < lifetime.Y; past += 0.1f)
        {
            Advance(0.1f);
        }
    }

    /// <summary>No new ones come; those that live finish their lives.</summary>
    public void Stop() => IsEmitting = false;

    /// <summary>Takes away all at once.</summary>
    public void Clear()
    {
        Stop();
        count = 0;
    }

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        if (playsAtOnce)
        {
            Play();
        }
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        // Particles don't outlast a pause: when the object is enabled again, it begins empty.
        Clear();
    }

    protected internal override void OnUpdate() => Advance(FrameClock.Delta);

    private void Advance(float seconds)
    {
        if (IsEmitting)
        {
            time += seconds;
            // Fractions carry over between frames. A rate of 30 over 0.05 s adds 1.5: one particle
            // is born and 0.5 stays. Births refused because most is reached are paid off too, so
            // they don't come later in a rush.
            debt += rate * seconds;
            for (; debt >= 1; debt--)
            {
                Add();
            }

            if (time >= duration)
            {
                if (loops)
                {
                    // Subtracting keeps the overshoot, so rounds don't drift: with a duration of
                    // 1, a time of 1.02 goes on from 0.02.
                    time -= duration;
                    Burst();
                }
                else
                {
                    IsEmitting = false;
                }
            }
        }

        // Runs whether or not new ones come, so that the last particles finish their lives. Those
        // born above already move in this step.
        Move(seconds);
    }

    private void Burst()
    {
        for (var i = 0; i < burst; i++)
        {
            Add();
        }
    }

    private void Move(float seconds)
    {
        // A drag of 0.5 over 0.1 s leaves 0.95 of the speed. The floor at 0 keeps a long frame
        // from turning the speed around.
        var slowing = MathF.Max(0, 1 - drag * seconds);
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        var widest = 0f;
        for (var i = 0; i < count;)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Lifetime)
            {
                // The last particle fills the gap, and i stays where it is so that the moved one
                // gets its own step next. This avoids shifting the array but changes the order.
                particle = particles[--count];
                continue;
            }

            particle.Speed = (particle.Speed + pull * seconds) * slowing;
            particle.Position += particle.Speed * seconds;
            particle.Turn += particle.Spin * seconds;
            low = Vector2.Min(low, particle.Position);
            high = Vector2.Max(high, particle.Position);
            widest = MathF.Max(widest, particle.Size);
            i++;
        }

        // Positions are only the particles' origins, so the rectangle grows by the sway and by the
        // sprite's reach at the largest size.
        var margin = new Vector2(sway) + SpriteReach * widest;
        // Without particles, low and high still hold their extreme starting values, so an empty
        // box is used instead.
        reach = count == 0 ? default : new Box(low.X - margin.X, low.Y - margin.Y, high.X + margin.X, high.Y + margin.Y);
    }

    /// <summary>
    /// The diagonal serves for both axes, which covers the sprite at any angle: a size of 3 by 4
    /// gives 5.
    /// </summary>
    private Vector2 SpriteReach => sprites.Count == 0 ? default : new Vector2(sprites[0].Size.Length());

    private void Add()
    {
        if (count >= most)
        {
            return;
        }

        if (count == particles.Length)
        {
            // Grows by doubling up to the limit: with most at 200 the lengths are 16, 32, 64, 128
            // and 200.
            Array.Resize(ref particles, Math.Min(most, Math.Max(16, count * 2)));
        }

        var away = new Vector2((Any() - 0.5f) * area.X, (Any() - 0.5f) * area.Y);
        if (radius > 0)
        {
            // The square root spreads births evenly over the circle's surface; without it half of
            // them would crowd into the inner half of the radius, which is only a quarter of the
            // surface. The offset adds to the one from the rectangle.
            away += Aim(Any() * 360) * (MathF.Sqrt(Any()) * radius);
        }

        var particle = new Particle
        {
            Position = away,
            Speed = Aim(Between(direction)) * Between(speed),
            Lifetime = MathF.Max(Between(lifetime), 0.001f),
            Size = Between(size),
            Turn = Between(turn),
            Spin = Between(spin),
            Phase = Any() * MathF.Tau,
            Color = Color.Lerp(color, otherColor, Any()),
        };
        if (staysInWorld)
        {
            // From here on the particle no longer follows the object. Speed is turned and scaled
            // but not shifted. Size takes the root of the area's change: a scale of 2 by 2 has the
            // determinant 4 and doubles it, and Abs allows for mirrored objects.
            var place = Object.WorldMatrix;
            particle.Position = Vector2.Transform(particle.Position, place);
            particle.Speed = Vector2.TransformNormal(particle.Speed, place);
            particle.Size *= MathF.Sqrt(MathF.Abs(place.GetDeterminant()));
        }

        particles[count++] = particle;
    }

    private static float Any() => dice.NextSingle();
    /// <summary>
    /// For a range of (2, 6), a draw of 0.25 gives 3. Equal ends use up a draw too.
    /// </summary>
    private static float Between(Vector2 range) => range.X + (range.Y - range.X) * Any();

    private static Vector2 Aim(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * (MathF.PI / 180));
        return new Vector2(cos, sin);
    }

    // ---- Drawing

    protected override bool IsEmpty => count == 0 || sprites.Count == 0;

    protected override Box LocalBounds => reach;

    /// <summary>
    /// With staysInWorld, reach was measured from world positions, and applying the object's matrix
    /// would move it twice.
    /// </summary>
    protected override Box WorldBounds(in Box local) => staysInWorld ? local : base.WorldBounds(local);

    protected override void Draw(Painter painter)
    {
        var material = SharedMaterial;
        var place = staysInWorld ? Matrix3x2.Identity : Object.WorldMatrix;
        var tint = material.Color;
        for (var i = 0; i < count; i++)
        {
            ref readonly var particle = ref particles[i];
            // Phase stays the same for life, so a particle keeps its sprite without storing it. A
            // phase of 2.5 with three sprites gives 2500 % 3, so the second one. IsEmpty keeps an
            // empty list from getting here.
            var sprite = sprites[(int)(particle.Phase * 1000) % sprites.Count];
            if (!sprite.CanBeDrawn)
            {
                continue;
            }

            // Stays below 1, since Move removes a particle that reaches its lifetime; Add's
            // minimum of 0.001 rules out a division by zero.
            var life = particle.Age / particle.Lifetime;
            var scale = particle.Size * (sizeOverLife?.Evaluate(life) ?? 1);
            var alpha = alphaOverLife?.Evaluate(life) ?? 1;
            if (scale <= 0 || alpha <= 0)
            {
                continue;
            }

            var across = Aim(particle.Turn) * scale;
            // Sway shifts only the drawn place, never Position. At a swayRate of 0.5 one swing to
            // both sides takes 2 s.
            var x = particle.Position.X + (sway == 0 ? 0 : sway * MathF.Sin(particle.Phase + particle.Age * swayRate * MathF.Tau));
            // The first two rows are the sprite's axes, turned and scaled. A turn of 90 at scale 2
            // gives (0, 2) and (-2, 0), so its right side points up.
            var own = new Matrix3x2(across.X, across.Y, -across.Y, across.X, x, particle.Position.Y) * place;
            var packed = (particle.Color * tint * new Color(1, 1, 1, alpha)).Packed;
            painter.Use(material, sprite.Texture).AddQuad(own, sprite.Picture, sprite.TexturePlace, packed);
        }
    }
}
