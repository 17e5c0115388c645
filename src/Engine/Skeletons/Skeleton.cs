using System.Numerics;

namespace Quellmoor.Engine;

/// <summary>One figure in one pose. Its <see cref="AnimationState"/> moves it, hands may too.</summary>
public sealed class Skeleton
{
    private readonly Bone?[] bones;
    private readonly Matrix3x2[] matrices;
    private readonly string?[] pictures;
    private readonly string?[] held;
    private readonly Color[] colors;
    private readonly Attachment?[] attachments;
    private Vertex[] corners = new Vertex[4];

    public Skeleton(SkeletonData data)
    {
        Data = data;
        bones = new Bone?[data.Bones.Count];
        matrices = new Matrix3x2[data.Bones.Count];
        pictures = new string?[data.Slots.Count];
        held = new string?[data.Slots.Count];
        colors = new Color[data.Slots.Count];
        attachments = new Attachment?[data.Slots.Count];
        Pose = new float[data.SetupPose.Length];
        Reset();
    }

    public SkeletonData Data { get; }

    /// <summary>What it wears over the default skin; none wears only that.</summary>
    public Skin? Skin { get; private set; }

    /// <summary>The colour by which the whole figure is multiplied.</summary>
    public Color Color { get; set; }

    /// <summary>The colour to which the dark end of the picture is lifted; black leaves it as drawn.</summary>
    public Color Dark { get; set; }

    /// <summary>How large it is on each axis: 1 as drawn, -1 mirrored.</summary>
    public Vector2 Scale { get; set; }

    internal float[] Pose { get; }

    public void SetToSetupPose()
    {
        Data.SetupPose.CopyTo(Pose, 0);
        SetSlotsToSetupPose();
    }

    /// <summary>Shows in each slot its setup picture in its setup colour.</summary>
    public void SetSlotsToSetupPose()
    {
        for (var slot = 0; slot < pictures.Length; slot++)
        {
            SetPicture(slot, Data.Slots[slot].SetupPicture);
            colors[slot] = Data.Slots[slot].SetupColor;
        }
    }

    /// <summary>Puts on a skin; pictures follow when slots are set anew.</summary>
    public void Wear(Skin? skin)
    {
        Skin = skin;
        for (var slot = 0; slot < pictures.Length; slot++)
            SetPicture(slot, pictures[slot]);
    }

    /// <summary>Finds a bone by its name; none when there is no such bone.</summary>
    public Bone? FindBone(string? name)
    {
        var index = Data.FindBone(name);
        return index < 0 ? null : bones[index] ??= new Bone(this, index);
    }

    /// <summary>Shows the picture of this name in a slot; an unknown name or none leaves it empty.</summary>
    public void SetPicture(string slot, string? picture)
    {
        var index = Data.FindSlot(slot);
        if (index >= 0)
            SetPicture(index, picture);
    }

    /// <summary>Keeps a picture in a slot whatever animations show there; none, or one that the figure has not, leaves it to them.</summary>
    public void Hold(string slot, string? picture)
    {
        var index = Data.FindSlot(slot);
        if (index < 0)
            return;
        held[index] = picture;
        SetPicture(index, pictures[index]);
    }

    public string? PictureOf(string slot) => Data.FindSlot(slot) is >= 0 and var index ? ShownIn(index) : null;

    public void SetSlotColor(string slot, Color color)
    {
        var index = Data.FindSlot(slot);
        if (index >= 0)
            colors[index] = color;
    }

    /// <summary>Works out where each bone stands; call it after the pose changed.</summary>
    public void ComputeBones()
    {
        var root = Matrix3x2.CreateScale(Scale * Data.Size);
        for (var i = 0; i < matrices.Length; i++)
        {
            var bone = Data.Bones[i];
            var pose = Pose.AsSpan(SkeletonPose.ValueOf(i, 0), SkeletonPose.Properties.Length);
            var (sin, cos) = MathF.SinCos((bone.Rotation + pose[SkeletonPose.Rotation]) * (MathF.PI / 180));
            var (scaleX, scaleY) = (pose[SkeletonPose.ScaleX], pose[SkeletonPose.ScaleY]);
            var local = new Matrix3x2(
                cos * scaleX, sin * scaleX, -sin * scaleY, cos * scaleY,
                bone.Position.X + pose[SkeletonPose.X], bone.Position.Y + pose[SkeletonPose.Y]);
            matrices[i] = local * (bone.Parent < 0 ? root : matrices[bone.Parent]);
        }
    }

    /// <summary>Adds the figure as it stands, feet at zero, in battle points times <paramref name="scale"/>.</summary>
    public void AddTo(Mesh mesh, float scale = 1)
    {
        var whole = Color.Fade(Pose[^1]);
        if (whole.A <= 0)
            return;
        var dark = Color.Pack(Dark.R * whole.A, Dark.G * whole.A, Dark.B * whole.A, 0);
        for (var slot = 0; slot < attachments.Length; slot++)
        {
            var opacity = Pose[SkeletonPose.OpacityOf(matrices.Length, slot)];
            if (opacity <= 0 || attachments[slot] is not { Sprite: { } sprite } attachment)
                continue;
            var light = (whole * colors[slot]).Fade(opacity).Premultiplied();
            AddSlot(mesh, attachment, sprite, matrices[Data.Slots[slot].Bone], scale, light, dark);
        }
    }

    /// <summary>Finds the upright box round everything that is shown, in battle points.</summary>
    public Rect Bounds()
    {
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        for (var slot = 0; slot < attachments.Length; slot++)
        {
            if (attachments[slot] is not { } attachment)
                continue;
            foreach (var corner in attachment.Corners)
            {
                var point = Vector2.Transform(corner, matrices[Data.Slots[slot].Bone]);
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            }
        }
        return min.X > max.X ? default : new Rect(min, max - min);
    }

    /// <summary>Makes it as if it were new: many figures come and go in a battle.</summary>
    internal void Reset()
    {
        Color = Color.White;
        Dark = Color.Black;
        Scale = Vector2.One;
        Skin = null;
        Array.Clear(held);
        SetToSetupPose();
        ComputeBones();
    }

    /// <summary>Notes how large it is shown.</summary>
    internal void ShowAt(float zoom)
    {
        foreach (var attachment in attachments)
            attachment?.Sprite?.Texture.ShowAt(zoom);
    }

    /// <summary>Asks for the pictures in all its slots, seen or not; false while some are on their way.</summary>
    internal bool PreparePictures()
    {
        var hasAll = true;
        foreach (var attachment in attachments)
            hasAll &= attachment?.Sprite?.Texture.Prepare() ?? true;
        return hasAll;
    }

    internal ref readonly Matrix3x2 MatrixOf(int bone) => ref matrices[bone];

    internal void SetPicture(int slot, string? picture)
    {
        pictures[slot] = picture;
        attachments[slot] = Find(slot, ShownIn(slot));
    }

    private string? ShownIn(int slot) => Find(slot, held[slot]) is null ? pictures[slot] : held[slot];

    private Attachment? Find(int slot, string? picture) =>
        picture is null ? null : Skin?.Get(slot, picture) ?? Data.DefaultSkin.Get(slot, picture);

    private void AddSlot(
        Mesh mesh, Attachment attachment, Sprite sprite, in Matrix3x2 bone, float scale, uint light, uint dark)
    {
        var count = attachment.Corners.Length;
        if (corners.Length < count)
            corners = new Vertex[count];
        var uv = sprite.Uv;
        for (var i = 0; i < count; i++)
        {
            ref var corner = ref corners[i];
            corner.Position = Vector2.Transform(attachment.Corners[i], bone) * scale;
            corner.Uv = uv.Min + uv.Size * attachment.Points[i];
            corner.Light = light;
            corner.Dark = dark;
        }
        mesh.AddTriangles(sprite.Texture, corners.AsSpan(0, count), attachment.Triangles);
    }
}

/// <summary>A bone of one skeleton. What a hand writes lasts until an animation with keys for it writes again.</summary>
public sealed class Bone
{
    private readonly Skeleton skeleton;
    private readonly int index;

    internal Bone(Skeleton skeleton, int index)
    {
        this.skeleton = skeleton;
        this.index = index;
    }

    public string Name => skeleton.Data.Bones[index].Name;

    /// <summary>How far it is turned, in degrees, the rotation at rest included.</summary>
    public float Rotation
    {
        get => skeleton.Data.Bones[index].Rotation + Value(SkeletonPose.Rotation);
        set => Value(SkeletonPose.Rotation) = value - skeleton.Data.Bones[index].Rotation;
    }

    public float ScaleX { get => Value(SkeletonPose.ScaleX); set => Value(SkeletonPose.ScaleX) = value; }

    public float ScaleY { get => Value(SkeletonPose.ScaleY); set => Value(SkeletonPose.ScaleY) = value; }

    /// <summary>Where it is, in battle points from the figure's feet, as last computed.</summary>
    public Vector2 Position
    {
        get
        {
            ref readonly var matrix = ref skeleton.MatrixOf(index);
            return new Vector2(matrix.M31, matrix.M32);
        }
    }

    private ref float Value(int property) => ref skeleton.Pose[SkeletonPose.ValueOf(index, property)];
}
