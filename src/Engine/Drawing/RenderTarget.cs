namespace Quellmoor.Engine;

/// <summary>A picture that is drawn into, with the stencil that masks need.</summary>
internal sealed unsafe class RenderTarget
{
    private uint frame, texture, stencil;
    private int width, height;

    /// <summary>Makes it the place where everything is drawn, in this size.</summary>
    public void Begin(int newWidth, int newHeight)
    {
        if ((newWidth, newHeight) != (width, height))
            Make(newWidth, newHeight);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.Viewport(0, 0, width, height);
    }

    public void Bind() => Gl.BindTexture(Gl.Texture2D, texture);

    /// <summary>Binds the picture with smaller versions of itself, from which it can be drawn blurred.</summary>
    public void BindWithSmallerVersions()
    {
        Bind();
        Gl.GenerateMipmap(Gl.Texture2D);
    }

    /// <summary>Makes it the source of copies.</summary>
    public void ReadFrom() => Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);

    private void Make(int newWidth, int newHeight)
    {
        (width, height) = (newWidth, newHeight);
        fixed (uint* f = &frame, t = &texture, s = &stencil)
        {
            if (frame != 0)
            {
                Gl.DeleteFramebuffers(1, f);
                Gl.DeleteTextures(1, t);
                Gl.DeleteRenderbuffers(1, s);
            }
            Gl.GenFramebuffers(1, f);
            Gl.GenTextures(1, t);
            Gl.GenRenderbuffers(1, s);
        }
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexParameter(Gl.Texture2D, Gl.MinFilter, Gl.LinearMipmapLinear);
        Gl.TexParameter(Gl.Texture2D, Gl.MagFilter, Gl.Linear);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapS, Gl.ClampToEdge);
        Gl.TexParameter(Gl.Texture2D, Gl.WrapT, Gl.ClampToEdge);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.UnsignedByte, null);
        Gl.GenerateMipmap(Gl.Texture2D);
        Gl.BindRenderbuffer(Gl.Renderbuffer, stencil);
        Gl.RenderbufferStorage(Gl.Renderbuffer, Gl.Depth24Stencil8, width, height);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture2D(Gl.Framebuffer, Gl.ColorAttachment0, Gl.Texture2D, texture, 0);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthStencilAttachment, Gl.Renderbuffer, stencil);
    }
}
